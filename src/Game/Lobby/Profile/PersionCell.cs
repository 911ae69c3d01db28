namespace Game.Hall;

/// <summary>Shows a companion or a pet with its skills, in a cell made from the template of this name.</summary>
public static class PersionCell
{
    /// <param name="skills">Numbers and levels of skill cards.</param>
    public static void Show(SceneObject cell, string name, string picture, int quality, string level, IEnumerable<(int Card, int Level)> skills)
    {
        cell.SetPlainText("Name", name);
        cell.SetImage("mask/Icon", picture);
        cell.SetImage("Ground", $"q_bg_{quality}");
        cell.SetImage("Quality", $"q_normal_{quality}");
        cell.SetPlainText("power/StarLv", level);
        var row = cell.Find("RoleSkill/Viewport/Content")!;
        IL_MonoBase.DestroyChild(row, 1);
        foreach (var (card, cardLevel) in skills)
        {
            var icon = row.Transform.GetChild(0).SceneObject.Clone(row.Transform);
            icon.IsActive = SkillIcon.Show(icon, card, cardLevel) != null;
        }
    }
}
