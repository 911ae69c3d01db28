/*
 * Shows a lost result and follows the winner, whose button for adding a friend must then go.
 */
namespace Flows;

/// <summary>A game that somebody else has won, whom the player follows from their card.</summary>
public sealed class ResultLost : Result
{
    const string Add = "ViewResultNew/UIResultNew(Clone)/Panel/Other/1/Add";

    string[] others = [];

    protected override bool IsWon => false;

    protected override string[] Others => others;

    public override async Task Play(Player player)
    {
        await base.Play(player);
        Expect(player.Sees(Add), "the winner can become a friend");
        FriendManager.Follow(others[1]);
        await player.Until(() => !player.Sees(Add), "and is one now");
    }

    protected override async Task Enter(Player player)
    {
        await base.Enter(player);
        // Runs before the base class builds the lines, which need three ids. The middle one
        // becomes the winner, and real regulars can be followed.
        others = [.. player.Server.Hall.Regulars.All.TakeLast(3).Select(regular => regular.Id)];
    }
}
