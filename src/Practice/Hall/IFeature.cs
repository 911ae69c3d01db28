namespace Practice.Hall;

/// <summary>Answers the requests of one feature of the game.</summary>
public interface IFeature
{
    void Listen(HallLoop hall);
}
