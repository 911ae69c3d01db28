namespace Game.Hall;

/// <summary>
/// Changes one thing about the player's association. A request carries everything,
/// and other officers change things, too: so all else goes out as it is right now.
/// </summary>
static class AssociationChange
{
    /// <param name="button">Rests meanwhile.</param>
    /// <param name="ended">Hears whether it has been done.</param>
    public static void Send(Action<AssociationMessage.ChangeAssociationInfoReq_6003> set, Button? button, Action<bool> ended)
    {
        AssociationMessage.MsgAssociation? present = null;
        var asked = Pending.Send<AssociationMessage.GetAssociationResp_6004>(
            new AssociationMessage.GetAssociationReq_6004 { AssociationId = OwnAssociation.Id },
            answer => (present = answer.MsgAssociation)?.Id == OwnAssociation.Id, button);
        asked.Ended += end =>
        {
            if (end == PendingEnd.Answer)
                Change(present!);
            else
                ended(false);
        };

        void Change(AssociationMessage.MsgAssociation association)
        {
            var info = new AssociationMessage.ChangeAssociationInfoReq_6003
            {
                LabelId = association.LabelId, IconId = association.IconId, Content = association.Content, Notice = association.Notice,
            };
            set(info);
            Pending.Send<AssociationMessage.ChangeAssociationInfoResp_6003>(info, button).Ended += end => ended(end == PendingEnd.Answer);
        }
    }
}
