namespace Quellmoor.Game.Pace;

/// <summary>
/// All that a player does beside the road, subject by subject in the order in which one comes by it. What is not open yet, or done for
/// today, is passed over.
/// </summary>
internal sealed partial class DailyLife(Client client)
{
    private readonly Fights fights = new();

    private static UserManager User => UserManager.Instance;

    private static IAccount Me => User;

    private static OnlineManager Online => OnlineManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    /// <summary>Before the player signs in.</summary>
    public void Fight() => fights.Run();

    public void Run()
    {
        TakeGifts();
        VisitVillage();
        ReportFights();
        VisitGuild();
        MeetPeople();
        Duel();
        FightTogether();
        RaiseKeepsakes();
        DressHeroes();
        Shop();
        TakeQuests();
    }

    private static bool IsOpen(UI_NOTIFICATION_TYPE content) => Fights.IsOpen(content);

    private static bool CanUse(TIME_STAMP_EVENT_TYPE type) => TimeStampRules.CanUse(Me, type, out _);

    private static long Count(int token) => User.FindTokenBagData(token)?.amount ?? 0;
}
