namespace Quellmoor.Game;

/// <summary>The portraits of those who fight: the player's deck, or the two teams of a duel.</summary>
public sealed partial class UiBattleWindow
{
    private readonly Dictionary<uint, UiBattlePlayerHud> _playerHudDictionary = [];
    private readonly Dictionary<uint, UiBattlePlayerHud> _arenaHudDictionary = [];
    private readonly List<UiBattlePlayerHud> _arenaPlayerHuds = [];
    private readonly List<UiBattlePlayerHud> _arenaEnemyHuds = [];

    private List<UiBattlePlayerHud> _playerHuds;
    private SceneObject _canvasGroupDeck;
    private SceneObject _layoutArenaDeck;
    private SceneObject _layoutArenaDeckEnemy;
    private UiBattleArenaCtrl _battleArenaCtrl;
    private bool _isDirtyPlayerHud;

    public UiVersus Versus => _battleArenaCtrl.Versus;

    /// <summary>Shares of the teams' hit points, from 0 to 1.</summary>
    public void UpdateTeamHp(float meHp, float enemyHp) => _battleArenaCtrl.UpdateUi(meHp, enemyHp);

    private void OnWaitResurrection(UiWaitResurrectionEvent waiting)
    {
        _playerHudDictionary.GetValueOrDefault(waiting.EntityGuid)?.SetResurrectionTime(waiting.RemainTick);
        _arenaHudDictionary.GetValueOrDefault(waiting.EntityGuid)?.SetResurrectionTime(waiting.RemainTick);
    }

    private void OnChangeSkillCooldown(UiChangeSkillCooldownEvent cooldown)
    {
        _playerHudDictionary.GetValueOrDefault(cooldown.EntityGuid)?.SetCooldown(cooldown.CurrentCooldownTick, cooldown.MaxCooldownTick);
        _arenaHudDictionary.GetValueOrDefault(cooldown.EntityGuid)?.SetCooldown(cooldown.CurrentCooldownTick, cooldown.MaxCooldownTick);
    }

    /// <summary>Below the field stands the player's own party, whoever else fights there.</summary>
    private void BindPortrait(UiAddHudEvent added)
    {
        if (CreateGameType == GAME_TYPE.ARENA)
        {
            var team = GameUtil.GetTeamIndex(added.Guid) == 0 ? _arenaPlayerHuds : _arenaEnemyHuds;
            if (!team.IsValid(added.SlotIdx))
                return;
            team[added.SlotIdx].Owner.SetActive(true);
            Bind(team[added.SlotIdx], added, _arenaHudDictionary);
        }
        else if (_playerHuds.IsValid(added.SlotIdx) && added.Pid == (User.PlayerData?.pid ?? 0))
        {
            // Whoever fought here last is seen until the first of the next party comes.
            if (_playerHudDictionary.Count == 0)
                ClearPortraits();
            Bind(_playerHuds[added.SlotIdx], added, _playerHudDictionary);
            _isDirtyPlayerHud = true;
        }
    }

    private static void Bind(UiBattlePlayerHud portrait, UiAddHudEvent added, Dictionary<uint, UiBattlePlayerHud> bound)
    {
        bound.TryAdd(added.Guid, portrait);
        portrait.Guid = added.Guid;
        portrait.SetPortrait(added.PortraitIdx);
        portrait.SetAlive(true);
        portrait.SetHp(1, 1);
    }

    /// <summary>Before a battle, when nobody has come yet.</summary>
    private void ClearPortraits()
    {
        foreach (var portrait in _playerHuds)
            portrait.SetPortrait(0);
        _isDirtyPlayerHud = true;
    }

    /// <summary>Who fights stands in front. Places that the player may still fill say so, where heroes can be chosen.</summary>
    private void OrderPortraits()
    {
        if (!_isDirtyPlayerHud)
            return;
        _isDirtyPlayerHud = false;
        var free = UserUtil.GetDeckHeroMax(isIdle: true);
        for (var i = _playerHuds.Count - 1; i >= 0; i--)
        {
            if (!_playerHuds[i].IsActive)
                continue;
            _playerHuds[i].Owner.MoveToBack();
            free--;
        }
        var places = _canvasGroupDeck.Children;
        var contents = ContentsManager.Instance;
        var isTeamOpen = !contents.ContainsNotiType(UI_NOTIFICATION_TYPE.TAB_HERO_DECK) || contents.HasCompleted(UI_NOTIFICATION_TYPE.TAB_HERO_DECK);
        for (var i = 0; i < places.Count; i++)
        {
            if (places[i].Get<UiBattlePlayerHud>() is not { } portrait)
                continue;
            // On a field that fills the screen empty places would only cover it.
            places[i].SetActive(i < GameUtil.MAX_DECK_SLOT && (portrait.IsActive || IsOnRoad));
            portrait.SetSequence(i);
            portrait.SetAddDeckMode(!portrait.IsActive && IsIdleStage && isTeamOpen && free-- > 0);
        }
    }

    private void SpawnArenaPortraits()
    {
        if (_arenaPlayerHuds.Count > 0)
            return;
        for (var i = 0; i < GameUtil.MAX_DECK_SLOT; i++)
        {
            Add(_arenaPlayerHuds, _layoutArenaDeck);
            Add(_arenaEnemyHuds, _layoutArenaDeckEnemy);
        }

        void Add(List<UiBattlePlayerHud> team, SceneObject layout)
        {
            if (_spawnPool!.CreateSlot<UiBattlePlayerHud>(layout) is not { } portrait)
                return;
            portrait.SetPortrait(0);
            portrait.Owner.SetActive(false);
            team.Add(portrait);
        }
    }

    /// <summary>In a wide window the faces of two teams stand with the names above the fight.</summary>
    private void PlaceArenaPortraits()
    {
        var (left, right) = Display.Stage is null ? (_layoutArenaDeck, _layoutArenaDeckEnemy) : Versus.Teams;
        if (_arenaPlayerHuds.Count == 0 || _arenaPlayerHuds[0].Owner.Parent == left)
            return;
        foreach (var portrait in _arenaPlayerHuds)
            portrait.Owner.SetParent(left);
        foreach (var portrait in _arenaEnemyHuds)
            portrait.Owner.SetParent(right);
    }

    private void ClearArenaPortraits()
    {
        foreach (var portrait in _arenaPlayerHuds.Concat(_arenaEnemyHuds))
            Despawn(portrait.Owner);
        _arenaPlayerHuds.Clear();
        _arenaEnemyHuds.Clear();
    }
}
