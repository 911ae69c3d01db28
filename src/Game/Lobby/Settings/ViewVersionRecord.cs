/*
 * Fills one row for each update record when the window starts, walking the table backwards because
 * its last entry counts as the newest.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Lists what has changed from version to version, the newest first.</summary>
public sealed class ViewVersionRecord : PopWindowBase
{
    public override bool NeedEffectBG => false;

    protected override void Started()
    {
        base.Started();
        Rows.Fill(SceneObject.Find("Panel/RecordRoot")!, DataManager.Instance.updateRecordTable.Values.Reverse(), (record, row) =>
        {
            SetText(row, "Titel", $"{record.type}  {TextLanguage.Choose("更新内容", "更新內容")}");
            SetText(row, "Titel/Time", record.time);
            // Records write a line break as "$#": "a$#b" becomes two lines.
            SetText(row, "Content", record.content.Replace("$#", "\n"));
        });
    }
}
