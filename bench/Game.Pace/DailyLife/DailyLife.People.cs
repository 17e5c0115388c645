/*
 * Answers friend requests and greets friends, claims titles that were earned, and reads the stage
 * rankings.
 */
namespace Quellmoor.Game.Pace;

/// <summary>Friends, talk, the town, and how the player appears to others.</summary>
internal sealed partial class DailyLife
{
    private void MeetPeople()
    {
        client.Ask(static () => Online.SendListFriends());
        // The keys are copied, since accepting somebody may change RequestFriendData during the
        // loop.
        foreach (var asker in FriendUtil.FriendHandler.RequestFriendData.Keys.ToList())
            client.Ask<NetRequestFriend>(done => Online.SendAcceptFriend(asker, done));
        if (FriendUtil.CanGreet())
            client.Ask<NetGreetFriends>(Online.SendGreetFriends);
        // Leaves out titles without a target and those already owned.
        foreach (var title in Tables.TitleTableData.Infos.Where(static title =>
            title.target_value > 0 && !User.HasTitle(title.idx) && QuestUtil.GetTitleAchieved(title.idx)).ToList())
        {
            client.Ask<NetPlayerTitleAcquire>(done => Online.SendPlayerTitleAcquire(title.idx, done));
            // Each new title is put on at once, so the last one claimed stays on.
            client.Ask<NetPlayerTitleEquip>(done => Online.SendPlayerTitleEquip(title.idx, done));
        }
        client.Ask(static () => Online.SendGetAtkRank(RANK_TYPE.STAGE));
        client.Ask<NetGetRankList>(static done => Online.SendGetRankList(0, 1, RANK_TYPE.STAGE, done));
    }
}
