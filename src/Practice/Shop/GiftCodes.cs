/*
 * Exchanges a typed code for rewards: the text is brought to one form, looked up in a fixed table
 * and entered in the player's own set of used codes, and only then does the ledger give the gift.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>Gives gifts for codes, each once to every player.</summary>
sealed class GiftCodes : IFeature
{
    const int RenameCard = 10007;

    static readonly Dictionary<string, Reward[]> gifts = new()
    {
        ["GINKGO1224"] = [Reward.Gold(5000), Reward.Jewels(60)],
        ["NEWNAME"] = [Reward.Item(RenameCard)],
    };

    public void Listen(HallLoop hall) => hall.On<PlayerMessage.ExchangeGameKeyReq_1031>((session, request) =>
    {
        // Typing " new name" finds NEWNAME, so keys in the table must be capitals without spaces.
        var code = string.Concat(request.KeyNo.Where(letter => !char.IsWhiteSpace(letter))).ToUpperInvariant();
        if (!gifts.TryGetValue(code, out var gift))
        {
            session.Refuse(Texts.CodeUnknown);
        }
        else if (!session.Player!.State<UsedCodes>().Add(code))
        {
            session.Refuse(Texts.CodeUsed);
        }
        else
        {
            // Add has entered the code by now, so sending it again is refused.
            var given = hall.Ledger.Give(session.Player, gift);
            session.Send(new PlayerMessage.ExchangeGameKeyResp_1031 { Reward = given.ToJson() });
        }
    });

    public sealed class UsedCodes : HashSet<string>;
}
