namespace Game.Hall;

/// <summary>Shows a companion or a pet with its skills, in a cell made from the template of this name.</summary>
public static class PersonCell
{
    /// <param name="skills">Numbers and levels of skill cards.</param>
    public static void Show(
        SceneObject cell, string name, string picture, int quality, string level, IEnumerable<(int Card, int Level)> skills)
    {
        cell.SetPlainText("Name", name);
        cell.SetImage("mask/Icon", picture);
        cell.SetImage("Ground", $"q_bg_{quality}");
        cell.SetImage("Quality", $"q_normal_{quality}");
        cell.SetPlainText("power/StarLv", level);
        Rows.Fill(cell.Find("RoleSkill/Viewport/Content")!, skills, (skill, icon) => SkillIcon.Show(icon, skill.Card, skill.Level));
    }
}
