namespace Game.Hall;

/// <summary>Shows a companion or a pet with its skills, in a cell made from the template of this name.</summary>
public static class PersionCell
{
    /// <param name="skills">Numbers and levels of skill cards.</param>
    public static void Show(SceneObject cell, string name, string picture, int quality, string level, IEnumerable<(int Card, int Level)> skills)
    {
        IL_UIBase.SetPlainText(cell, "Name", name);
        IL_UIBase.SetImage(cell, "mask/Icon", picture);
        IL_UIBase.SetImage(cell, "Ground", $"q_bg_{quality}");
        IL_UIBase.SetImage(cell, "Quality", $"q_normal_{quality}");
        IL_UIBase.SetPlainText(cell, "power/StarLv", level);
        var row = cell.Find("RoleSkill/Viewport/Content")!;
        IL_MonoBase.DestroyChild(row, 1);
        foreach (var (card, cardLevel) in skills)
        {
            var icon = row.Transform.GetChild(0).SceneObject.Clone(row.Transform);
            icon.IsActive = SkillIcon.Show(icon, card, cardLevel) != null;
        }
    }
}
