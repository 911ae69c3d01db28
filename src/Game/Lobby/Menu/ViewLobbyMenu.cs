/*
 * Turns the buttons of the lobby's row into cards. Created gives each button that it finds the
 * component named in cardTypes, gathers these in cards, and asks the server which features are
 * closed. From Started on, OnSlip tells every card whether it is in view. A press runs the action
 * from AddCard, which ends in the card's Open.
 */
using System.Numerics;

namespace Game.Hall;

/// <summary>The lobby's menu: everything that the house has, each on a card that shows a little of it.</summary>
public sealed class ViewLobbyMenu : PopWindowBase
{
    const string Features = "FunctionMenu/FeatureButton";

    /// <summary>The cards by the names of their objects in the template.</summary>
    public enum MenuType
    {
        None,
        PlayerInfo,
        Role,
        Store,
        ZhaoHuan,
        HonorRoad,
        LifeTree,
        PaiHangBang,
        Fabri,
        Task,
        Association,
        CaiCaiLe,
        BiaoQingBao,
        XuanXiu,
        MatchRecord,
        Packsack,
        Pet,
    }

    /// <summary>
    /// Each key must be spelled as its button's object is named, and each type must derive from
    /// MenuCard, or the cast in Created fails. A kind without an entry, such as None, gets no card.
    /// </summary>
    static readonly Dictionary<MenuType, Type> cardTypes = new()
    {
        [MenuType.Role] = typeof(RoleMenuCard),
        [MenuType.Pet] = typeof(PetMenuCard),
        [MenuType.Task] = typeof(TaskMenuCard),
        [MenuType.Association] = typeof(AssociationMenuCard),
        [MenuType.PaiHangBang] = typeof(RankingMenuCard),
        [MenuType.MatchRecord] = typeof(RecordMenuCard),
        [MenuType.PlayerInfo] = typeof(PlayerMenuCard),
        [MenuType.HonorRoad] = typeof(TrophyMenuCard),
        [MenuType.Packsack] = typeof(BagMenuCard),
        [MenuType.Fabri] = typeof(ClothesMenuCard),
        [MenuType.LifeTree] = typeof(TreeMenuCard),
        [MenuType.ZhaoHuan] = typeof(SummonMenuCard),
        [MenuType.Store] = typeof(StoreMenuCard),
        [MenuType.BiaoQingBao] = typeof(EmojiMenuCard),
        [MenuType.XuanXiu] = typeof(VoteMenuCard),
        [MenuType.CaiCaiLe] = typeof(InvestmentMenuCard),
    };

    readonly List<MenuCard> cards = [];

    static string HintKey => $"ConsultArrowHint_{LocalPlayerData.id}";

    ScrollRect Row => SceneObject.Find<ScrollRect>(Features)!;

    protected override void Created()
    {
        base.Created();
        var buttons = Row.Content!.SceneObject.GetComponentsBelow<Button>(withHidden: true);
        foreach (var (type, cardType) in cardTypes)
        {
            // A button that the template lacks is passed over, and its card is then missing from
            // the list.
            if (buttons.Find(button => button.Name == $"{type}") is { } button)
                AddCard(button, (MenuCard)button.SceneObject.AddComponent(cardType));
        }
        Receive<PlayerMessage.GetGameBlockStateResp_1520>(modules =>
        {
            // The 0 is ruled out because cards that are always open share it; a message about
            // module 0 would otherwise switch the first of them. State 0 hides a card, any other
            // shows it.
            foreach (var module in modules.StateData)
                cards.Find(card => card.Module == module.Id && card.Module != 0)?.SceneObject.IsActive = module.State != 0;
        });
        NetControl.Request(new PlayerMessage.GetGameBlockStateReq_1520());
        RegistButtonAction("Gold/Add", () => ViewStoreSystem.OpenPage((int)MarketLableType.Gold));
        RegistButtonAction("Jewel/Add", () => ViewStoreSystem.OpenPage((int)MarketLableType.Diamond));
        MissionManager.OnReqMissionData();
    }

    protected override void Started()
    {
        base.Started();
        Row.OnValueChanged.Add(OnSlip);
        // Nobody has slipped the row yet, so the first call is made by hand; without it no card
        // would know that it is in view, and the pet's figure would be missing.
        OnSlip(Row.NormalizedPosition);
    }

    /// <summary>Moves the row, if need be, so that a card is in the middle.</summary>
    public void BringIntoView(Button card)
    {
        var row = Row.Content!;
        var view = Row.Viewport!.Rect;
        var place = (RectTransform)card.Transform;
        var left = row.LocalPosition.X + place.LocalPosition.X + place.Rect.X;
        // The left edge is reckoned in the viewport's coordinates: where the row lies, where the
        // card lies in it, and where the card's rectangle begins. A card that is wholly in view
        // leaves the row alone.
        if (left < view.X || left + place.Rect.Width > view.Right)
        {
            // The position runs from 0 at the left end to 1 at the right. With a row of 2000 that
            // begins at 0, a view of 800 and a card centred at 1000, it is (1000 - 400) / 1200 =
            // 0.5.
            Row.NormalizedPosition = new(
                (place.LocalPosition.X + place.Rect.Center.X - row.Rect.X - view.Width / 2) / (row.Rect.Width - view.Width), 0);
        }
    }

    void AddCard(Button button, MenuCard card)
    {
        cards.Add(card);
        var hint = button.SceneObject.Transform.FindChild("ArrowClickHint")?.SceneObject;
        hint?.IsActive = Preferences.Player.GetInt(HintKey) != 1;
        RegistButtonAction(button.Transform, () =>
        {
            // One key serves all cards of a player, so a press on any of them ends the hint for
            // good.
            Preferences.Player.Set(HintKey, 1);
            SceneObject.GetComponentsBelow<Image>().Find(image => image.Name == "ArrowClickHint")?.SceneObject.IsActive = false;
            card.Open();
        });
    }

    void OnSlip(Vector2 position)
    {
        SetActive(SceneObject, "FunctionMenu/SlipHint", position.X <= .02f);
        var (row, view) = (Row.Content!, Row.Viewport!.Rect);
        foreach (var card in cards)
        {
            var place = (RectTransform)card.Transform;
            var left = row.LocalPosition.X + place.LocalPosition.X + place.Rect.X;
            // A part in view is enough. With a view from 0 to 800, a card 200 wide counts as seen
            // at -150 but no longer at -200.
            card.SetSeen(left < view.Right && left + place.Rect.Width > view.X);
        }
    }
}
