namespace Game.Data;

/// <summary>How the next dish stands for whoever stays in the house.</summary>
public static class DishState
{
    public const int AllTaken = 0, Ready = 2, Waiting = 3;
}
