using Brakmoor.Client.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The last kills of the battle, the newest on top.</summary>
public sealed class KillAnnouncerWidget : BattleWidget, ISwitchElement
{
    private const int MaxLines = 3;

    [Dependency] private readonly GameQueryService _GameQuery = null!;

    // Lines are used round-robin, so the next one is either free or the oldest.
    private readonly KillAnnouncementWidget[] _lines = [.. Enumerable.Range(0, MaxLines).Select(_ => new KillAnnouncementWidget())];
    private int _next;

    public KillAnnouncerWidget()
    {
        Width = KillLine.Widest;
        Flow = Flow.Column;
        Gap = Space.Inner;
        Children = [.. _lines.Select(line => line.SceneObject)];
    }

    public void SetActive(bool active) => IsActive = active;

    public void ShowAnnounce(string killerName, bool allyKill, string victimName)
    {
        var line = _lines[_next++ % MaxLines];
        line.SceneObject.Index = 0;
        line.Setup((killerName, allyKill ? Hue.Ally : Hue.Enemy), (victimName, allyKill ? Hue.Enemy : Hue.Ally));
    }

    protected override void Connect()
    {
        this.Listen<DamageableDiedSignal<VehicleController>>(OnVehicleDied);
        this.Listen<GameEndSignal>(_ => KeepNewest());
    }

    private void OnVehicleDied(DamageableDiedSignal<VehicleController> death)
    {
        if (string.IsNullOrEmpty(death.KillerId))
            return;

        string killerName = _GameQuery.GetPlayerNickname(_GameQuery.IdConverter.GetVehicleOwnerStringId(death.KillerId));
        ShowAnnounce(killerName, allyKill: death.Damageable.TeamIndex != _GameQuery.AlliedTeamId, death.Damageable.OwnerNickname);
    }

    /// <summary>The result leaves room for one line. If it is the player's last vehicle that has ended the battle, that line says by whom.</summary>
    private void KeepNewest()
    {
        foreach (var line in _lines)
            line.IsActive &= line.SceneObject.Index == 0;
    }
}

/// <summary>One line of the kill feed.</summary>
public sealed class KillAnnouncementWidget : Announcement
{
    private const float StayTime = 5;

    private readonly KillLine _line = new() { Right = 0 };

    public KillAnnouncementWidget()
    {
        Height = KillLine.LineHeight;
        Children = [_line];
    }

    protected override Vector3 Entrance => new(48, 0, 0);

    public void Setup((string Name, Colour Team) killer, (string Name, Colour Team) victim)
    {
        _line.Show(killer, victim);
        Play(StayTime);
    }
}
