using Game.Data;
using static Game.Data.NickNameType;

namespace Game.Hall;

/// <summary>Knows which names players may have, and makes some up.</summary>
public static class NickName
{
    static bool _Init;
    static int CN_Family, CN_Male, CN_Female, EN_Male, EN_Female;

    /// <summary>Tells the player what is wrong with a name; true if nothing is.</summary>
    /// <param name="width">The room that the name takes where it is written.</param>
    /// <param name="defaultWidth">The room that there is.</param>
    /// <param name="onRead">Runs when the player has read what is wrong.</param>
    public static bool CheckNickNameValid(string nickName, float width, float defaultWidth, Action? onRead = null)
    {
        if (!HasOnlyAllowed(nickName))
        {
            Refuse("用戶名包含非法字符!");
            return false;
        }
        // Widths are sums of many letters: what fits exactly may be larger by a hair.
        if (MathF.Round(width) > defaultWidth)
        {
            Refuse("您的昵称长度不符合规则，请重新输入!");
            return false;
        }
        return true;

        void Refuse(string reason)
        {
            var window = PWTool.ShowTips(reason);
            window.OnEnsure = window.OnCloseFun = onRead;
        }
    }

    public static bool HasOnlyAllowed(string nickName) => nickName != "" && nickName.All(IsAllowed);

    public static int Weigh(string nickName) => nickName.Sum(letter => letter > 127 ? 2 : 1);

    /// <summary>A name by chance: each pair of family name and given name is as likely as each English name.</summary>
    public static string GetNickName(bool isMale)
    {
        Count();
        var (given, english) = isMale ? (CN_Male, EN_Male) : (CN_Female, EN_Female);
        var pairs = CN_Family * given;
        if (pairs + english == 0)
            return "";
        var number = Random.Shared.Next(pairs + english);
        return number < pairs
            ? Rows(Chinese)[number / given].familyName + Given(Rows(Chinese)[number % given])
            : Given(Rows(English)[number - pairs]);

        string Given(NickNameData row) => isMale ? row.male : row.female;
    }

    /// <summary>Whether a name is one that the house makes up for this sex, or not one of its own at all.</summary>
    public static bool Suits(string nickName, bool isMale) =>
        !Rows(Chinese).Any(row => (isMale ? row.female : row.male) is var given and not ""
            && nickName.EndsWith(given, StringComparison.Ordinal));

    static bool IsAllowed(char letter) => char.IsAsciiLetterOrDigit(letter) || letter is >= '\u4E00' and <= '\u9FA5';

    static List<NickNameData> Rows(int type) => DataManager.Instance.PlayerNickNameTable.GetValueOrDefault(type) ?? [];

    static void Count()
    {
        if (_Init)
            return;
        _Init = true;
        CN_Family = Filled(Chinese, row => row.familyName);
        CN_Male = Filled(Chinese, row => row.male);
        CN_Female = Filled(Chinese, row => row.female);
        EN_Male = Filled(English, row => row.male);
        EN_Female = Filled(English, row => row.female);

        static int Filled(int type, Func<NickNameData, string> column) => Rows(type).Count(row => column(row) != "");
    }
}
