namespace Game.Fight;

/// <summary>What happens at the card table, and what goes with the news.</summary>
public enum GameEventType
{
    /// <summary>BroadPlayerIntoRoomResp_1: somebody has sat down.</summary>
    PlayerJoinRoom = 0,
    /// <summary>BroadPlayerOutRoomResp_2: somebody else has left, or only looks away.</summary>
    PlayerOutRoom = 1,
    /// <summary>The server knows that the player is ready.</summary>
    Ready = 2,
    /// <summary>The others' ready marks may have changed.</summary>
    OnOtherReady = 3,
    /// <summary>The table waits for new players.</summary>
    OnWaitMatchInRoom = 4,
    /// <summary>MsgPaiJuInfo: cards are dealt.</summary>
    StartGame = 5,
    /// <summary>Other cards are in the own hand.</summary>
    RefreshHandMahjong = 6,
    /// <summary>The dealing begins on the screens.</summary>
    PlayInitAnimation = 7,
    /// <summary>The own cards have arrived.</summary>
    PlayInitCardAnimation = 8,
    /// <summary>The players take up their cards.</summary>
    PlayTakeCardAnimation = 9,
    /// <summary>PlayerDapaiResp_2: a play of the player's that the screens haven't shown yet, or have shown otherwise.</summary>
    DaPai = 10,
    /// <summary>PlayerDapaiResp_2: the server's answer to every play of the player's.</summary>
    UpdateRemoveCard = 11,
    /// <summary>PlayerDapaiResp_2: the player's play, before the server has seen it.</summary>
    DaPaiClient = 12,
    /// <summary>PlayerDapaiResp_6: a play or pass of somebody else.</summary>
    DapaiOther = 13,
    /// <summary>PlayerMoPaiDaPaiNotifyResp_4: it is the player's turn.</summary>
    OnMoPaiDaPai = 14,
    /// <summary>PlayerMoPaiDaPaiBroadResp_5: it is somebody else's turn.</summary>
    OnMoPaiDaPaiOther = 15,
    /// <summary>GiveGiftBroadResp_19: a gift, with the charm that it adds.</summary>
    OnGift = 16,
    /// <summary>PaiJuJieSuanResp_10: the game is settled.</summary>
    OnResult = 17,
    OnAIStart = 18,
    OnAIClose = 19,
    OnAIControl = 20,
    /// <summary>The id of the text with which the game server refuses something.</summary>
    OnError = 21,
    /// <summary>DrawReliefMoneyNotifyResp_13: the house helps out with gold.</summary>
    OnJJJ = 22,
    /// <summary>DiFenChangeNotifyResp_14: skills have changed the base score.</summary>
    OnScoreChange = 23,
    /// <summary>PetAddChangeNotifyResp_23: bonuses by pets have changed.</summary>
    OnPetAdd = 24,
    /// <summary>DiFenChangeNotifyResp_14: a pet has used its skill.</summary>
    OnPetSkill = 25,
    /// <summary>VoiceBroadResp_15.</summary>
    OnVoice = 26,
    OnSetUIPosition = 27,
    OnSetSimpleMode = 28,
}
