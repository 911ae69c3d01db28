using System.Text.Json.Serialization;
using Game.Data;
using Practice.Hall;

namespace Practice.Features;

/// <summary>Knows who is a member of the house, and what members enjoy.</summary>
sealed class Memberships : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.On<PlayerMessage.GetVipInfoReq_1571>((session, request) => session.Send(new PlayerMessage.GetVipInfoResp_1571
        {
            ReqType = request.ReqType,
            ConfigVipTqDatas = { hall.Tables.Read<VipTqData>().Select(row => Privilege(row.id, row.name, row.icon, row.type, row.num, row.ext1)) },
            IsVip = session.Player!.State<Membership>().IsVip ? 1 : 0,
            CurDay = session.Player.State<Membership>().DayOf(hall.Now),
        }));
        hall.On<PlayerMessage.GetSpVipInfoReq_1572>((session, request) => session.Send(new PlayerMessage.GetSpVipInfoResp_1572
        {
            ReqType = request.ReqType,
            ConfigVipTqDatas = { hall.Tables.Read<SpVipTqData>().Select(row => Privilege(row.id, row.name, row.icon, row.type, row.num, row.ext1)) },
            IsVip = session.Player!.State<Membership>().IsSpVip ? 1 : 0,
            CurDay = session.Player.State<Membership>().DayOf(hall.Now),
            IsShow = 1,
        }));
    }

    static PlayerMessage.ConfigVipTqData Privilege(int id, string name, string icon, int type, int num, string skills) =>
        new() { Id = id, Name = name, Icon = icon, Type = type, Num = num, Ext1 = { NumberList.Read(skills) } };

    public sealed class Membership
    {
        public bool IsVip { get; set; }
        public bool IsSpVip { get; set; }

        [JsonIgnore]
        public bool IsMember => IsVip || IsSpVip;

        /// <summary>When it began, in Unix milliseconds.</summary>
        public long Since { get; set; }

        /// <summary>The day of the membership, from 1 to 30.</summary>
        public int DayOf(long now) => Since == 0 ? 1 : Math.Clamp(1 + (int)TimeSpan.FromMilliseconds(now - Since).TotalDays, 1, 30);
    }
}
