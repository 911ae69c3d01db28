namespace Game.Hall;

/// <summary>
/// Saves what has been changed in the dressing room. The requests go out one after the other, because a refusal doesn't
/// say which one it means. What was refused or lost stays changed, and can be saved again.
/// </summary>
public sealed class FigureSaving : Component
{
    readonly Queue<Func<Pending>> requests = [];
    Action? notice;
    bool isUnderWay;

    static ViewFabriMain Room => ViewFabriMain.Instance!;

    /// <summary>Saves at once what is free; another shape, colour or voice costs a fan, unless the player is a member.</summary>
    public void OnSave()
    {
        if (!Room.HasChanges)
            PWTool.ShowMinTips("無修改內容", canRepeat: true);
        else if (isUnderWay)
            PWTool.ShowMinTips("請勿重複點擊", canRepeat: true);
        else if (!Room.ChangeModelData && !Room.ChangeVoiceType || PlayerManager.IsVipMember)
            SaveData();
        else
            AskForFan();
    }

    void AskForFan()
    {
        var id = DataManager.Instance.PlayerCommonData.modifyRoleModelDataItemId;
        var fan = DataManager.Instance.ItemTable.GetValueOrDefault(id)?.name;
        var cancel = new BtnInfo { tagStr = "取消", btColorStr = PWTool.Btn_Red };
        if (ItemManager.GetItemNumber(id) < 1)
        {
            Ask($"<color=orange>{fan}</color>{Tool.GetFont("數量不足,請前往商城購買.")}",
                new() { tagStr = "前往商城", func = () => ViewStoreSystem.OpenPage((int)MarketLableType.Prop) });
        }
        else
        {
            Ask($"{Tool.GetFont("本次更改消耗1把")}<color=orange>{fan}</color>", new() { tagStr = "確定", func = SaveData });
        }

        void Ask(string question, BtnInfo yes) =>
            PWTool.ShowTips(question, Alignment.MiddleCenter, canClickBack: false, hideClose: false, cancel, yes);
    }

    void SaveData()
    {
        (isUnderWay, notice) = (true, () => PWTool.ShowTips("保存成功"));
        if (Room.ChangeModelData || Room.ChangeVoiceType)
        {
            requests.Enqueue(SaveModelData);
            notice = () => PWTool.ShowMinTips("數據保存成功", canRepeat: true);
        }
        if (Room.ChangeClothData)
            requests.Enqueue(SaveClothData);
        if (Room.ChangeRoomData)
        {
            requests.Enqueue(UseFurniture);
            requests.Enqueue(PlaceFurniture);
        }
        SendNext();
    }

    void SendNext()
    {
        if (requests.TryDequeue(out var send))
        {
            send().Ended += OnEnd;
            return;
        }
        isUnderWay = false;
        notice?.Invoke();
    }

    void OnEnd(PendingEnd end)
    {
        if (end != PendingEnd.Answer)
            notice = null;
        if (end is PendingEnd.Reconnect or PendingEnd.Timeout)
            requests.Clear();
        if (this.IsAlive())
            SendNext();
    }

    static Pending SaveModelData() => FigureManager.Save(new PlayerMessage.ModifyRoleModelDataReq_1114
    {
        RoleId = Room.m_ModelContainer.Sex,
        ModelData = Room.ModelData.ToString(Newtonsoft.Json.Formatting.None),
        VoiceType = Room.curVoiceType,
    });

    static Pending SaveClothData() => FigureManager.Save(new PlayerMessage.UseRoleClothingReq_1113
    {
        RoleId = Room.m_ModelContainer.Sex,
        MsgClothing = { Room.ClothData.Select(cloth => new PlayerMessage.MsgClothing { Type = cloth.Type, Id = cloth.Id }) },
    });

    static Pending UseFurniture() => FigureManager.Save(new PlayerMessage.UseFurnitureReq_1518 { FurnitureIds = { Room.Furniture.Keys } });

    static Pending PlaceFurniture() =>
        FigureManager.Save(new PlayerMessage.UpdateFurnitureReq_1552 { Furniture = FurnitureLayout.Write(Room.Furniture.Values) });
}
