using Game.Data;

namespace Game.Hall;

/// <summary>Lists what has changed from version to version, the newest first.</summary>
public sealed class ViewVersionRecord : PopWindowBase
{
    const string Item = "Panel/RecordRoot/Viewport/Content/Item";

    public override bool NeedEffectBG => false;

    protected override void Created()
    {
        base.Created();
        SetActive(SceneObject, Item, false);
    }

    protected override void Started()
    {
        base.Started();
        var pattern = SceneObject.Find(Item)!;
        foreach (var record in DataManager.Instance.updateRecordTable.Values)
        {
            var row = pattern.Clone(pattern.Transform.Parent);
            SetText(row, "Titel", $"{record.type}  {TextLanguage.Choose("更新内容", "更新內容")}");
            SetText(row, "Titel/Time", record.time);
            SetText(row, "Content", record.content.Replace("$#", "\n"));
            row.IsActive = true;
            row.Transform.SetAsFirstSibling();
        }
    }
}
