using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A score, the grades that it has reached, and those among them that a bar has shown already: one after the other.</summary>
internal sealed class GradeSteps
{
    private const int Precision = 1000;
    private const float PulseScale = 1.2f;

    /// <summary>In which a text flashes up when something is reached.</summary>
    public static readonly Color ReachedColor = new(1, 0.92156863f, 0.015686275f);

    private readonly List<(long Target, string Name)> _steps = [];
    private int _reached;

    public bool IsEmpty => _steps.Count == 0;

    public BigInteger Score { get; private set; }

    /// <summary>How many the bar has shown.</summary>
    public int Shown { get; private set; }

    /// <summary>How full the bar is, on the way to the grade after the last one shown; it stays empty after the last of all.</summary>
    public float Progress
    {
        get
        {
            if (Shown >= _steps.Count)
                return 0;
            var lower = Shown == 0 ? 0 : _steps[Shown - 1].Target;
            var part = (Score - lower) * Precision / (_steps[Shown].Target - lower);
            return (float)BigInteger.Min(part, Precision) / Precision;
        }
    }

    public void Clear()
    {
        _steps.Clear();
        Score = _reached = Shown = 0;
    }

    /// <summary>Each is higher than the last.</summary>
    public void Add(long target, string name) => _steps.Add((target, name));

    public void SetScore(BigInteger score)
    {
        Score = score;
        _reached = _steps.FindLastIndex(step => step.Target <= score) + 1;
    }

    /// <summary>The bar is full: the next grade is shown, when it was reached.</summary>
    public bool TryStep(out string name)
    {
        name = "";
        if (Shown >= _reached)
            return false;
        name = _steps[Shown++].Name;
        return true;
    }

    /// <summary>There are more grades than colours: they take turns, so that a bar never lies on its own colour.</summary>
    public static Color ColorOf(List<Color> colors, int grade) => colors.Count == 0 ? Color.White : colors[Math.Max(grade, 0) % colors.Count];

    /// <summary>Flashes up and settles.</summary>
    public static void Pulse(RichText text)
    {
        Tweens.Kill(text);
        text.Color = ReachedColor;
        text.Tint(Color.White, 0.15f);
        text.Owner.Transform.LocalScale = new Vector3(PulseScale, PulseScale, 1);
        text.Owner.Transform.Scale(1, 0.3f).SetEase(Ease.InBack);
    }
}
