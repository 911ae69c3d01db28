using System.Runtime.CompilerServices;
using Game.Data;

namespace Game.General;

/// <summary>Lets a figure act: takes one of the clips of a kind, leads softly into it, and goes back to waiting afterwards.</summary>
public sealed class RoleAnimControll(Animator anim, int roleId) : IDisposable
{
    /// <summary>
    /// The share of the present clip that leading into the next one takes, and the most seconds,
    /// or an idle of six would swallow a gesture.
    /// </summary>
    const float Fade = .2f, LongestFade = .25f;

    static readonly Dictionary<AnimType, AnimMsg> f_AnimDic = new()
    {
        [AnimType.Stand_Standby] = new("Stand_Standby", "01", "02", "03"),
        [AnimType.Stand_Exhibition] = new("Stand_Show", "01", "02", "03"),
        [AnimType.Stand_Win] = new("Stand_Win", "01"),
        [AnimType.Stand_Fail] = new("Stand_Fail", "01"),
        [AnimType.Sit_Standby_Card] = new("Card_Sit_Standby", "01"),
        [AnimType.Sit_Cardissue] = new("Card_Sit_Cardissue", "01"),
        [AnimType.Sit_PlayCard] = new("Card_Sit_Playcard_single", "01", "02"),
        [AnimType.Sit_PlayCardCombo] = new("Card_Sit_Playcard_combo", "01"),
        [AnimType.Sit_TakeCard] = new("Card_Sit_Takecard", "01"),
        [AnimType.Sit_Pass] = new("Card_Sit_Pass", "01"),
        [AnimType.Sit_Last_Two] = new("Card_Sit_Last_two", "01"),
        [AnimType.Sit_Last_One] = new("Card_Sit_Last_one", "01"),
        [AnimType.Sit_Think] = new("Sit_Think", "01", "02", "03", "04"),
        [AnimType.Sit_Relax] = new("Sit_Relax", "01", "02", "03", "04", "05"),
        [AnimType.Sit_Win] = new("Card_Sit_Win", "01"),
        [AnimType.Sit_Loss] = new("Card_Sit_Loss", "01"),
    };

    static readonly Dictionary<AnimType, AnimMsg> m_AnimDic = new(f_AnimDic)
    {
        [AnimType.Stand_Standby] = new("Stand_Standby", "01", "03"),
        [AnimType.Sit_Think] = new("Sit_Think", "01", "02"),
        [AnimType.Sit_Relax] = new("Sit_Relax", "01", "02", "03"),
    };

    /// <summary>The last request for each animator: a follow-up only comes if nobody has asked since, on whichever player.</summary>
    static readonly ConditionalWeakTable<Animator, object> latest = [];

    readonly string m_Sexkey = roleId == Gender.Man ? "m" : "f";

    /// <summary>The full names of the clips of each kind.</summary>
    readonly Dictionary<AnimType, string[]> names = ClipsOf(roleId).ToDictionary(kind => kind.Key, kind => FullNames(roleId, kind.Value));

    /// <summary>The full names of all clips of a sex.</summary>
    public static IEnumerable<string> AllNames(int roleId) => ClipsOf(roleId).Values.SelectMany(kind => FullNames(roleId, kind));

    static Dictionary<AnimType, AnimMsg> ClipsOf(int roleId) => roleId == Gender.Man ? m_AnimDic : f_AnimDic;

    static string[] FullNames(int roleId, AnimMsg kind) =>
        [.. kind.SecondPart.Select(number => $"{(roleId == Gender.Man ? "m" : "f")}_{kind.FirstPart}_{number}")];

    /// <summary>Plays one clip of a kind and then, if it is to stay in standby, the waiting that suits it.</summary>
    public async Task RandomPlay(AnimType clip, bool isStayStandby)
    {
        var kind = ClipsOf(roleId)[clip];
        string name;
        try
        {
            name = GetRandomAnimClip(kind.FirstPart, kind.SecondPart);
        }
        catch (InvalidOperationException exception)
        {
            Helper.Info("RoleModelManager==" + exception.Message);
            return;
        }
        var isNewest = await PlayToEnd(name);
        if (isNewest && isStayStandby && clip is not (AnimType.Stand_Standby or AnimType.Sit_Cardissue))
            await RandomPlay(Waiting(name), false);
    }

    public Task Play(string clip) => PlayToEnd(clip);

    public string GetRandomAnimClip(string first, string[] clips)
    {
        if (clips.Length == 0)
            throw new InvalidOperationException("Anim Lenght Error.");
        var name = $"{m_Sexkey}_{first}_{clips[Random.Shared.Next(clips.Length)]}";
        return anim.Find(name) != null ? name : throw new InvalidOperationException("Clip Not Exist.");
    }

    public bool IsPlaying(AnimType clip) => names[clip].Contains(anim.State.Name);

    public bool IsPlaying(string clip) => anim.State.Name == clip;

    public AnimatorState GetStateInfo() => anim.State;

    public void Dispose() { }

    static AnimType Waiting(string played) => !played.Contains("SIT", StringComparison.OrdinalIgnoreCase) ? AnimType.Stand_Standby
        : LocalPlayerData.IsGamePlaying ? AnimType.Sit_Standby_Card : AnimType.Sit_Cardissue;

    /// <summary>Plays a clip and waits for its end; false if somebody has asked for another one meanwhile.</summary>
    async Task<bool> PlayToEnd(string name)
    {
        var request = new object();
        latest.AddOrUpdate(anim, request);
        try
        {
            var clip = anim.Find(name) ?? throw new InvalidOperationException("Failed to retrieve the animation.");
            var present = anim.State.Length;
            // Loops begin anywhere, or neighbours would breathe as one.
            anim.CrossFade(name, present > 0 ? MathF.Min(Fade, LongestFade / present) : 0, clip.Loops ? Random.Shared.NextSingle() : 0);
            await Task.Delay(TimeSpan.FromMilliseconds((int)(clip.Length * 1000)), Application.Clock);
        }
        catch (InvalidOperationException exception)
        {
            Log.Error("Clips Error: " + name);
            Log.Exception(exception);
        }
        return anim.IsAlive() && latest.TryGetValue(anim, out var newest) && newest == request;
    }
}
