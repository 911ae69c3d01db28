namespace Game.General;

/// <summary>What a figure can do. Each has one or more clips, of which chance takes one.</summary>
public enum AnimType
{
    None,
    Stand_Standby,
    Stand_Exhibition,
    Stand_Win,
    Stand_Fail,
    Sit_Standby,
    Sit_Standby_Card,
    Sit_Cardissue,
    Sit_PlayCard,
    Sit_PlayCardCombo,
    Sit_TakeCard,
    Sit_Pass,
    Sit_Last_Two,
    Sit_Last_One,
    Sit_Think,
    Sit_Relax,
    Sit_Win,
    Sit_Loss,
}
