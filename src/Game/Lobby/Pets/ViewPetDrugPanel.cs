using System.Collections;
using Game.Data;

namespace Game.Hall;

/// <summary>The herb room: potions and gold go into the pot, and with some luck it holds an egg.</summary>
public sealed class ViewPetDrugPanel : PopWindowBase
{
    const string Board = "Panel/Counter/Board";
    const float TimeToBoil = 2.5f, TimeToPour = 1;

    readonly List<PetDrugItem> petDrugList = [];

    /// <summary>The quality that is chosen, the lowest at first.</summary>
    PetRebornData _curLabel = new();

    /// <summary>From the press of the button to the end of the request.</summary>
    bool _isReborning;

    /// <summary>The labels with the rows that say what their qualities take.</summary>
    IEnumerable<(SceneObject Label, PetRebornData Row)> Labels => SceneObject.Find("Panel/Left")!.Transform.Children.ToArray()
        .Where(label => label.SceneObject.IsActive)
        .Select(label => (label.SceneObject, DataManager.Instance.PetRebornTable[int.Parse(label.Name)]));

    /// <summary>The potions that the next brew takes.</summary>
    int Count => Math.Min(ItemManager.GetItemNumber(_curLabel.itemId), _curLabel.num);

    protected override void Created()
    {
        StartToShowBG = false;
        base.Created();
        RegistRules("Panel/Info", "Panel/Introduce");
        RegistButtonAction("Panel/FuncBtn", OnReborn);
        foreach (var label in SceneObject.Find("Panel/Left")!.Transform.Children)
            label.SceneObject.IsActive = DataManager.Instance.PetRebornTable.ContainsKey(int.Parse(label.Name));
        foreach (var (label, row) in Labels)
            RegistButtonAction(label, "", () => OnLabel(row));
        _curLabel = Labels.Select(label => label.Row).MinBy(row => row.quality) ?? _curLabel;
        petDrugList.AddRange(SceneObject.Find($"{Board}/Flasks")!.GetComponentsBelow<PetDrugItem>());
        PlayerManager.Listen(this, OnPlayerDataEvent);
        ItemManager.Listen(this, OnItemEvent);
    }

    protected override void Started()
    {
        base.Started();
        UpdateView();
    }

    void OnPlayerDataEvent(DataEvent change, object? data) => ShowPrice();

    void OnItemEvent(DataEvent change, object? data)
    {
        if (!_isReborning)
            UpdateView();
    }

    /// <summary>Chooses a quality. Who touches the chosen one again calms its flasks.</summary>
    void OnLabel(PetRebornData row)
    {
        if (_isReborning)
            return;
        if (row == _curLabel)
        {
            petDrugList.ForEach(flask => flask.OnLoop());
            return;
        }
        _curLabel = row;
        UpdateView();
    }

    /// <summary>Writes all labels anew, because two qualities share a potion, and puts up the flasks.</summary>
    void UpdateView()
    {
        foreach (var (label, row) in Labels)
        {
            var held = $"{PetManager.GetQualityDesc(row.quality)} {ItemManager.GetItemNumber(row.itemId)}/{row.num}";
            SetActive(label, "Select", row == _curLabel);
            SetPlainText(label, "Value", held);
            SetPlainText(label, "Select/Value", held);
            SetImage(label, "Potion", PotionOf(row));
        }
        foreach (var (place, flask) in petDrugList.Index())
        {
            flask.SceneObject.IsActive = place < Count;
            flask.Fill(PotionOf(_curLabel));
        }
        SetPlainText("Panel/Chance/Value", $"成功率  {PetRebornData.ChanceOf(Count)}%");
        ShowPrice();
    }

    static string PotionOf(PetRebornData row) => DataManager.Instance.ItemTable.GetValueOrDefault(row.itemId)?.icon ?? "";

    void ShowPrice() => DrawButtons.ShowPrice(SceneObject.Find("Panel/FuncBtn")!, Purse.InGold(_curLabel.money));

    void OnReborn()
    {
        if (_isReborning)
            return;
        if (Count == 0)
        {
            PWTool.ShowMinTips("道具不足", canRepeat: true);
        }
        else if (!Purse.CanPay(_curLabel.money))
        {
            PWTool.ShowMinTips("金幣不足", canRepeat: true);
        }
        else
        {
            StartILRoutine(Brew(new()
            {
                Id = _curLabel.quality, Num = Count, IsCostJewel = Purse.TakesJewelsFor(_curLabel.money),
            }));
        }
    }

    /// <summary>Pours the potions in, and asks what has come of them. Who leaves before they are in keeps them.</summary>
    IEnumerator Brew(PetMessage.PetRebornReq_8106 request)
    {
        _isReborning = true;
        petDrugList.ForEach(flask => flask.Pour());
        yield return Wait.Seconds(TimeToBoil);
        SetActive(SceneObject, $"{Board}/Steam", true);
        yield return Wait.Seconds(TimeToPour);
        Pending.Send<PetMessage.PetRebornResp_8106>(request, SceneObject.Find<Button>("Panel/FuncBtn")).Ended += _ =>
        {
            if (IsDestroyed)
                return;
            _isReborning = false;
            SetActive(SceneObject, $"{Board}/Steam", false);
            UpdateView();
        };
    }
}
