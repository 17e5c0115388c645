namespace Quellmoor.Game;

/// <summary>
/// Says which account of this device a server hears of next. One elsewhere hears only the passwords of accounts that were played with its keys, unless
/// the player knows better.
/// </summary>
public sealed class AccountSearch
{
    /// <summary>How the way into the server goes on.</summary>
    public enum Step
    {
        Try, AskWhetherPlayedHere, AskToBeginAnew, LetChoose, GiveUp,
    }

    private static readonly OtherAccount none = new(0, "");

    private bool _isPlaying;
    private IEnumerator<OtherAccount> _untried = Enumerable.Empty<OtherAccount>().GetEnumerator();

    /// <summary>What the player has said of a server with whose keys no account of this device was played: it may have new ones.</summary>
    public bool? HasPlayedHere { get; set; }

    /// <summary>The present account; of the number 0 when there is none, or none of which the server may hear.</summary>
    public OtherAccount Present => ConfigUtil.GetAccount(Region) is var account && (account.Keys.Length == 0 || MayHear(account)) ? account : none;

    private static SERVER_TYPE Region => GameOptionUtil.ServerType;

    /// <summary>Begins with the present account again, for a new connection.</summary>
    /// <param name="isPlaying">During the game nobody becomes somebody else.</param>
    public void Begin(bool isPlaying)
    {
        _isPlaying = isPlaying;
        _untried = FindAll().GetEnumerator();
    }

    /// <summary>Finds the next account to try; after the last one the player decides.</summary>
    public Step Next(out OtherAccount account)
    {
        account = _untried.MoveNext() ? _untried.Current : none;
        if (account.Uid != 0)
            return Step.Try;
        if (_isPlaying)
            return Step.GiveUp;
        var known = ConfigUtil.GetOtherAccounts(Region).Append(ConfigUtil.GetAccount(Region)).Where(static account => account.Uid != 0).ToList();
        if (HasPlayedHere is null && known.Count > 0 && !known.Exists(MayHear))
            return Step.AskWhetherPlayedHere;
        return Present.Uid != 0 ? Step.AskToBeginAnew : Step.LetChoose;
    }

    /// <summary>
    /// Finds what the server may know: who plays on several has an account on each. One on this computer may lie there unharmed while the files
    /// that lead to it are gone, or lead elsewhere; who wanted to forget it has kept at least that.
    /// </summary>
    private IEnumerable<OtherAccount> FindAll()
    {
        if (Present is { Uid: not 0 } present)
            yield return present;
        if (_isPlaying)
            yield break;
        foreach (var other in ConfigUtil.GetOtherAccounts(Region).Where(MayHear))
            yield return other;
        var uid = ConfigUtil.GetUid(Region);
        if ((uid != 0 || !ConfigUtil.HasUid)
            && SystemEnvironment.Instance?.FindLostAccount?.Invoke(ConfigUtil.GetPw(Region).Length == 0 ? uid : 0) is { } lost)
            yield return lost;
    }

    private bool MayHear(OtherAccount account) =>
        account.Keys == NetKeys.Mark || account.Keys == NetKeys.ServerMark || HasPlayedHere == true
        || SystemEnvironment.Instance?.FindLostAccount is not null;
}
