namespace Game.Data;

/// <summary>How one of the hours at which the house serves something stands for a player today.</summary>
public static class TeaHourState
{
    public const int Early = 1, Missed = 2, Open = 3, Taken = 4;
}
