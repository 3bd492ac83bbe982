/*
 * Writes a count and its maximum, initially 3, into a PText; a changed maximum appears only at the
 * next SetCounterText call.
 */
namespace Nubbix.UI;

/// <summary>Shows a count as "current/maximum".</summary>
public sealed class UICounter : Component
{
    private int _maxValue = 3;

    public required PText Text { get; init; }
    public int MaxValue { init => _maxValue = value; }

    public void SetMaxValue(int maxValue) => _maxValue = maxValue;
    public void SetCounterText(int currentCount) => Text.SetText($"{currentCount}/{_maxValue}");
}
