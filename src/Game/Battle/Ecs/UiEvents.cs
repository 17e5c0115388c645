/*
 * Carries what the battle tells the screen: HUDs that come and go, hit points, damage numbers,
 * cooldowns, waves, time, tutorials and the camera. Each kind of news is a class of its own
 * derived from GameEvent, and receivers observe it by that class, for example through
 * Subscriptions.Add. The classes hold plain data and no logic; a sender fills the fields through
 * the setters before it sends the event. Actors are named by guid and not by reference, so a
 * receiver has to look up an actor it wants to know more of.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>An actor needs a HUD.</summary>
public sealed class UiAddHudEvent : GameEvent<UiAddHudEvent>
{
    public uint Guid;
    public uint ParentGuid;
    public long Pid;
    public string Name;
    public ACTOR_TYPE ActorType;
    public bool IsPlayer;
    public int PortraitIdx;
    public int SlotIdx;

    /// <summary>
    /// Set takes the field by reference and yields the event's own type, so a sender can fill an
    /// event in one chain, such as SetGuid(7).SetIsPlayer(true).
    /// </summary>
    public UiAddHudEvent SetGuid(uint value) => Set(ref Guid, value);

    public UiAddHudEvent SetParentGuid(uint value) => Set(ref ParentGuid, value);

    public UiAddHudEvent SetPid(long value) => Set(ref Pid, value);

    public UiAddHudEvent SetName(string value) => Set(ref Name, value);

    public UiAddHudEvent SetActorType(ACTOR_TYPE value) => Set(ref ActorType, value);

    public UiAddHudEvent SetIsPlayer(bool value) => Set(ref IsPlayer, value);

    /// <summary>
    /// Fills PortraitIdx; there is no separate id.
    /// </summary>
    public UiAddHudEvent SetPortraitId(int value) => Set(ref PortraitIdx, value);

    public UiAddHudEvent SetSlotIdx(int value) => Set(ref SlotIdx, value);
}

/// <summary>An actor's HUD is to go.</summary>
public sealed class UiRemoveHudEvent : GameEvent<UiRemoveHudEvent>
{
    /// <summary>
    /// Has to be the Guid the HUD was added with, as nothing else in the event tells which HUD is
    /// meant.
    /// </summary>
    public uint Guid;

    public UiRemoveHudEvent SetGuid(uint value) => Set(ref Guid, value);
}

/// <summary>An actor's hit points changed.</summary>
public sealed partial class UiUpdateBattleHudEvent : GameEvent<UiUpdateBattleHudEvent>
{
    public uint EntityGuid;
    /// <summary>
    /// Comes with MaxHp, so one event is enough to draw a bar. Both are whole numbers: 250 / 1000
    /// gives 0, so scale up before dividing.
    /// </summary>
    public BigInteger Hp;
    public BigInteger MaxHp;

    public UiUpdateBattleHudEvent SetEntityGuid(uint value) => Set(ref EntityGuid, value);

    public UiUpdateBattleHudEvent SetHp(BigInteger value) => Set(ref Hp, value);

    public UiUpdateBattleHudEvent SetMaxHp(BigInteger value) => Set(ref MaxHp, value);
}

/// <summary>A number is to rise above an actor.</summary>
public sealed class UiDamageEvent : GameEvent<UiDamageEvent>
{
    public uint EntityGuid;
    /// <summary>
    /// The text as it is shown. Setting it does not fill Amount, so a sender whose number is to
    /// count in a sum has to set both.
    /// </summary>
    public string DamageValue;

    /// <summary>The same, to be summed up.</summary>
    public BigInteger Amount;
    /// <summary>
    /// Sent beside the guid, so the number can be placed without looking up the actor.
    /// </summary>
    public Vector3 Position;
    public DAMAGE_TYPE DamageType;
    public DIRECTION_TYPE DirectionType;
    public TEAM_TYPE TeamType;

    public UiDamageEvent SetEntityGuid(uint value) => Set(ref EntityGuid, value);

    public UiDamageEvent SetDamageValue(string value) => Set(ref DamageValue, value);

    public UiDamageEvent SetAmount(BigInteger value) => Set(ref Amount, value);

    public UiDamageEvent SetPosition(Vector3 value) => Set(ref Position, value);

    public UiDamageEvent SetDamageType(DAMAGE_TYPE value) => Set(ref DamageType, value);

    public UiDamageEvent SetDirectionType(DIRECTION_TYPE value) => Set(ref DirectionType, value);

    public UiDamageEvent SetTeamType(TEAM_TYPE value) => Set(ref TeamType, value);
}

/// <summary>A cooldown went on.</summary>
public sealed class UiChangeSkillCooldownEvent : GameEvent<UiChangeSkillCooldownEvent>
{
    public uint EntityGuid;
    /// <summary>
    /// Both values are ticks, so their quotient is a share that needs no conversion; a receiver
    /// must not divide while MaxCooldownTick is 0.
    /// </summary>
    public int CurrentCooldownTick;
    public int MaxCooldownTick;

    public UiChangeSkillCooldownEvent SetEntityGuid(uint value) => Set(ref EntityGuid, value);

    public UiChangeSkillCooldownEvent SetCurrentCooldownTick(int value) => Set(ref CurrentCooldownTick, value);

    public UiChangeSkillCooldownEvent SetMaxCooldownTick(int value) => Set(ref MaxCooldownTick, value);
}

/// <summary>A dead actor comes back in so many ticks.</summary>
public sealed class UiWaitResurrectionEvent : GameEvent<UiWaitResurrectionEvent>
{
    public uint EntityGuid;
    /// <summary>
    /// Ticks and not seconds: to show a time, divide by TickController.BaseFPS, the ticks of one
    /// second.
    /// </summary>
    public int RemainTick;

    public UiWaitResurrectionEvent SetEntityGuid(uint value) => Set(ref EntityGuid, value);

    public UiWaitResurrectionEvent SetRemainTick(int value) => Set(ref RemainTick, value);
}

/// <summary>The wave went on.</summary>
public sealed class UiUpdateWaveEvent : GameEvent<UiUpdateWaveEvent>
{
    public int CurrentWaveStep;
    /// <summary>
    /// Kills, not monsters left: with 12 of 30 killed, the receiver has to subtract to get 18.
    /// </summary>
    public int EnemyKillCount;
    public int MaxEnemyCount;

    public UiUpdateWaveEvent SetCurrentWaveStep(int value) => Set(ref CurrentWaveStep, value);

    public UiUpdateWaveEvent SetEnemyKillCount(int value) => Set(ref EnemyKillCount, value);

    public UiUpdateWaveEvent SetMaxEnemyCount(int value) => Set(ref MaxEnemyCount, value);
}

/// <summary>The way to the next boss went on.</summary>
public sealed class UiUpdateBossChallengeGaugeEvent : GameEvent<UiUpdateBossChallengeGaugeEvent>
{
    public int CurrentValue;
    public int MaxValue;

    public UiUpdateBossChallengeGaugeEvent SetCurrentValue(int value) => Set(ref CurrentValue, value);

    public UiUpdateBossChallengeGaugeEvent SetMaxValue(int value) => Set(ref MaxValue, value);
}

/// <summary>The time limit went on.</summary>
public sealed class UiUpdateTimeEvent : GameEvent<UiUpdateTimeEvent>
{
    /// <summary>
    /// Ticks like MaxTick, to be converted before they are shown as a time.
    /// </summary>
    public int CurrentTick;
    public int MaxTick;

    public UiUpdateTimeEvent SetCurrentTick(int value) => Set(ref CurrentTick, value);

    public UiUpdateTimeEvent SetMaxTick(int value) => Set(ref MaxTick, value);
}

/// <summary>A tutorial went on; 0 is none.</summary>
public sealed class UiUpdateTutorialStepEvent : GameEvent<UiUpdateTutorialStepEvent>
{
    public int Idx;
    public int Step;
    public int Repeat;

    /// <summary>
    /// Each setter touches its own field alone, so a sender has to set the index, the step and the
    /// repeat together; one left out keeps what the event held before.
    /// </summary>
    public UiUpdateTutorialStepEvent SetIdx(int value) => Set(ref Idx, value);

    public UiUpdateTutorialStepEvent SetStep(int value) => Set(ref Step, value);

    public UiUpdateTutorialStepEvent SetRepeat(int value) => Set(ref Repeat, value);
}

/// <summary>No monster of the wave is left.</summary>
public sealed class WaveClearEvent : GameEvent<WaveClearEvent>;

/// <summary>The camera is to see so much of the stage.</summary>
public sealed class ZoomCameraScenarioEvent : GameEvent<ZoomCameraScenarioEvent>
{
    public int HeightSize;

    /// <summary>
    /// Gives a height alone; whoever applies it has to find the matching width.
    /// </summary>
    public ZoomCameraScenarioEvent SetHeightSize(int value) => Set(ref HeightSize, value);
}
