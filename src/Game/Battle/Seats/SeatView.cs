using System.Numerics;
using Game.Data;

namespace Game.Fight;

/// <summary>One player at the table: the panel beside the table, and the place before it where the cards land.</summary>
sealed class SeatView(SceneObject panel, SceneObject place)
{
    const int FewCards = 2;

    /// <summary>From the middle of cards that lie in space to words that don't cover them.</summary>
    const float BesideCards = 72;

    /// <summary>Where each part of the seat is at the flat table.</summary>
    readonly Dictionary<RectTransform, Vector2> home = [];

    int shownCards = -1;

    public SceneObject Panel => panel;

    public SceneObject Place => place;

    /// <summary>Where the cards lie of which only the number is known.</summary>
    public Transform? Pile => panel.Find("Grid")?.Transform;

    public PlayedGroup Played { get; } = new(place);

    /// <summary>Puts the seat where the flat table has it.</summary>
    public void LieFlat()
    {
        foreach (var (part, position) in home)
            part.AnchoredPosition = position;
        Played.ShowsCards = true;
        ShowPortrait(true);
    }

    /// <summary>
    /// Puts the panel beside the figure that sits there, and words about a play on the cards that lie in space.
    /// Both places are given in the window.
    /// </summary>
    public void Follow(Vector2 beside, Vector2 cards)
    {
        Played.ShowsCards = false;
        Move((RectTransform)place.Transform, cards);
        var plan = panel.Find("BesideFigure");
        foreach (var words in place.Transform.Children)
            Put((RectTransform)words, Vector2.Zero);
        // The name of a group stands beyond its cards, seen from the middle of the table.
        Put(place.Find<RectTransform>("CategoryEffect")!, new(0, plan == null ? -BesideCards : BesideCards));
        if (plan == null)
            return;
        Move((RectTransform)panel.Transform, beside);
        ShowPortrait(false);
        foreach (var mark in plan.Transform.Children)
            Put(panel.Find<RectTransform>(mark.Name)!, ((RectTransform)mark).AnchoredPosition);
    }

    void Put(RectTransform part, Vector2 position)
    {
        home.TryAdd(part, part.AnchoredPosition);
        part.AnchoredPosition = position;
    }

    void Move(RectTransform part, Vector2 middle)
    {
        home.TryAdd(part, part.AnchoredPosition);
        part.Position = Scene.Current.Screen.ToWorld(middle - part.Rect.Center);
    }

    /// <summary>Nobody needs a portrait of somebody who sits there themselves; their clock then runs round their plate.</summary>
    void ShowPortrait(bool isShown)
    {
        panel.SetActive("Head", isShown);
        panel.SetActive("Plate/Clock", !isShown);
    }

    /// <summary>Gives the seat its number, by which everybody finds panel and place.</summary>
    public void Number(int number) => panel.Name = place.Name = $"{number}";

    public void ShowPlayer(MsgDataMessage.MsgPlayerInfo player, string name, long trophies, string charm, bool isCup)
    {
        panel.SetPlainText("Plate/Name", name);
        PlayerKit.SetSeatHead(panel.Find("Head")!, player.Ioc, player.MsgRoleInfo?.Id ?? 0, player.UseHeadBoxId);
        TrophyCup.ShowLevel(panel, trophies, emblem: "CupLv", number: "CupLv/Value");
        panel.SetText("Plate/Gold/Number", Tool.NumberToUint(isCup ? player.CompetitionIntegral : player.Money));
        panel.SetImage("Plate/Gold/Icon", isCup ? "Fight_JiFen" : "Fight_Money");
        panel.SetText("Plate/Bonus/Charm", charm);
        panel.SetText("Plate/Bonus/PetAdd", FightKit.Bonus(player.PetAdd));
        foreach (var part in (string[])["PetIcon", "PetAdd"])
            panel.SetActive($"Plate/Bonus/{part}", player.PetAdd != 0);
    }

    /// <summary>Shows the life of the old master in place of gold and charm.</summary>
    public void ShowLife(string name, long life, long whole)
    {
        const float Width = 236;
        var plate = panel.Find<RectTransform>("Plate")!;
        foreach (var part in (string[])["Name", "Gold", "Bonus"])
            plate.SceneObject.SetActive(part, false);
        if (plate.SizeDelta.X < Width)
        {
            var way = new Vector2((plate.SizeDelta.X - Width) / 2, 0);
            plate.AnchoredPosition += way;
            plate.SizeDelta = plate.SizeDelta with { X = Width };
            // Beside his figure, too, the plate grows away from his head.
            panel.Find<RectTransform>("BesideFigure/Plate")!.AnchoredPosition += way;
            foreach (var mark in (string[])["Grid", "Master"])
                panel.Find<RectTransform>($"BesideFigure/{mark}")!.AnchoredPosition += 2 * way;
        }

        plate.SceneObject.SetActive("Life", true);
        plate.SceneObject.SetPlainText("Life/Name", name);
        plate.SceneObject.SetText("Life/Percent", LifeBar.PercentOf(life, whole));
        plate.SceneObject.Find<LifeBar>("Life/Bar")!.Show(life, whole);

        // His ring is higher than others, and would leave the window.
        panel.Find<RectTransform>("Head")!.AnchoredPosition = new(0, -12);
        panel.SetActive("CupLv", false);
        panel.SetActive("Head/Ring", false);
        panel.SetActive("Head/HeadBox", true);
        panel.SetImage("Head/HeadBox", "contests/ring");
    }

    /// <summary>Shows whether the player wants the next game; null when nobody asks.</summary>
    /// <param name="patience">Seconds that they usually take. Then it says that their seat is kept.</param>
    public void ShowReady(bool? isReady, float patience = 0)
    {
        place.SetActive("Ready", isReady == true);
        var waiting = place.Find("Waiting")!;
        if (waiting.IsActive == (isReady == false))
            return;
        waiting.IsActive = isReady == false;
        waiting.SetText("Text", "未準備");
        waiting.SetActive("Slider", patience > 0);
        var bar = waiting.Find<Image>("Slider/Value")!;
        bar.FillAmount = 0;
        if (patience > 0)
        {
            bar.FillTo(1, patience).Eased(Easing.Linear).OnEnd(() =>
            {
                waiting.SetActive("Slider", false);
                waiting.SetText("Text", "留位中");
            });
        }
    }

    public void ShowCharm() => panel.Find<Animator>("Plate/Bonus")!.Play("start");

    /// <summary>Shows for a moment which skill has changed the base score.</summary>
    public void ShowSkill(int id)
    {
        var skill = panel.Find("Skill")!;
        ViewSkillEffect.Show(skill, id);
        skill.IsActive = true;
        skill.GetComponent<Animator>()!.Play("start");
    }

    public void ShowHost(bool isHost) => panel.SetActive("Master", isHost);

    /// <summary>Shows how many cards the player holds.</summary>
    public void ShowCards(int count)
    {
        if (count == shownCards)
            return;
        shownCards = count;
        panel.SetActive("Grid/CardCount", count > 0);
        panel.SetText("Grid/CardCount/CardCount", $"{count}");
    }

    /// <summary>Warns the others of a player who will soon be out; true if that is news.</summary>
    public bool Warn(int cardsLeft)
    {
        if (panel.Find("Grid2/Warn") is not { } warning)
            return false;
        var wasWarned = warning.IsActive;
        warning.IsActive = cardsLeft is > 0 and <= FewCards;
        warning.SetText("Text", TextLanguage.Choose($"剩 {cardsLeft} 张", $"剩 {cardsLeft} 張"));
        return warning.IsActive && !wasWarned;
    }
}
