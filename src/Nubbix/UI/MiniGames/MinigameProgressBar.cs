/*
 * Counts points towards a level and shows them as a filling bar between two level numbers.
 * TryAddScore adds one step and starts either Grow or LevelUp, which animate the bar, wait for it
 * and then update what depends on it, such as the stars. The counters change before the wait, so
 * points that come in during an animation are counted at once.
 */
using System.Globalization;
using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>Shows the progress towards a round's next level, with stars at 30% and 60%. It stays full at MaxLevel, if that is set.</summary>
public sealed class MinigameProgressBar : Component
{
    private const float EmptyTime = 0.15f;

    private static readonly Vector2 Size = new(330, 44);
    private static readonly int[] StarPercents = [30, 60];
    private static readonly Color LitStar = Color.Hex("FFE066");

    private readonly InvokableEvent<bool> _onActiveStar = new();
    private readonly ProgressBar _bar = new() { Fill = new Image { Kind = ImageKind.Filled, Fill = FillKind.Right, Radius = 17 } };
    private readonly Image[] _stars = [.. StarPercents.Select(_ => new Image { Picture = "pictures/icons/star", Color = Look.Off })];
    private readonly Label _curLvlTxt = new() { Text = "1", Size = 36, Color = Color.White };
    private readonly Label _nextLvlTxt = new() { Text = "2", Size = 36, Color = Look.Ink };
    private int _levelSize;
    private int _curLvlValue = 1;
    /// <summary>
    /// Steps within the current level. The number has to stay below _levelSize between calls,
    /// because TryAddScore tests for equality and would miss a level end that was already passed.
    /// </summary>
    private int _steps;
    private int _litStars;

    [Inject] private readonly Tweens _tweens = null!;

    public int? MaxLevel { get; init; }

    /// <summary>Raised with the argument false when a star lights up, and with true when a level is complete, except on reaching MaxLevel.</summary>
    public Event<bool> OnActiveStar => _onActiveStar;

    /// <summary>Builds the bar, positioned below the score in a game's overlay.</summary>
    public static RectNode Template(int levelSize = 1, int? maxLevel = null, Color? color = null) =>
        new MinigameProgressBar { _levelSize = levelSize, MaxLevel = maxLevel }.Build(color ?? Look.Mood);

    private RectNode Build(Color color)
    {
        _bar.Fill.Color = color;
        _curLvlTxt.Outline = color.Shade(2);
        var node = new RectNode("Level", this, _bar, new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 22 },
            new RectNode("Done", _bar.Fill) { SizeDelta = Size - new Vector2(10) })
            { Anchor = new Vector2(0.5f, 1), AnchoredPosition = new Vector2(0, -172), SizeDelta = Size };
        // Percent becomes an offset from the middle: 30% gives (0.3 - 0.5) * 330 = -66 and 60%
        // gives 33.
        foreach (var (percent, star) in StarPercents.Zip(_stars))
            node.Add(new RectNode("Star", star) { AnchoredPosition = new Vector2((percent / 100f - 0.5f) * Size.X, 0), SizeDelta = new Vector2(50) });
        node.Add(End(_curLvlTxt, color, -Size.X / 2));
        node.Add(End(_nextLvlTxt, Look.Panel, Size.X / 2));
        return node;
    }

    private static RectNode End(Label number, Color color, float x) =>
        new("End", new Surface { Color = color, Radius = 29 }, new RectNode("Number", number)) { AnchoredPosition = new Vector2(x, 0), SizeDelta = new Vector2(58) };

    public void TryAddScore()
    {
        // With MaxLevel null this is false, so levels go on without end.
        if (_curLvlValue == MaxLevel)
            return;
        Waits.Forget(++_steps == _levelSize ? LevelUp() : Grow(_steps));
    }

    /// <summary>Sets how many calls of TryAddScore fill the bar. If the current level already has that many, the bar is emptied.</summary>
    public void SetSize(int size)
    {
        _levelSize = size;
        if (_steps < size)
            return;
        _steps = 0;
        _bar.ChangeAnimated(0, 0, _levelSize, EmptyTime);
        LightStars(0);
    }

    /// <summary>
    /// The steps are passed in because _steps may have moved on by the time the delay ends.
    /// </summary>
    private async Task Grow(int steps)
    {
        _bar.ChangeAnimated(steps, 0, _levelSize);
        await Waits.Delay(_bar.AnimationDefaultLength);
        LightStars(steps);
    }

    private async Task LevelUp()
    {
        // Level and steps change before the wait, so a point added meanwhile belongs to the new
        // level; the bar is therefore reset to _steps afterwards, not to zero.
        _steps = 0;
        _curLvlValue++;
        _bar.ChangeAnimated(_levelSize, 0, _levelSize);
        // At the last level the bar stays full, and numbers, stars and event are left alone.
        if (_curLvlValue == MaxLevel)
            return;
        await Waits.Delay(_bar.AnimationDefaultLength);
        _curLvlTxt.Text = _curLvlValue.ToString(CultureInfo.InvariantCulture);
        _nextLvlTxt.Text = (_curLvlValue + 1).ToString(CultureInfo.InvariantCulture);
        _bar.ChangeAnimated(_steps, 0, _levelSize, EmptyTime);
        LightStars(0);
        _onActiveStar.Invoke(true);
    }

    private void LightStars(int steps)
    {
        // With a level size of 10, 3 steps light the first star (300 >= 300) and 6 the second. The
        // test for steps > 0 matters when the size is 0, where 0 >= 0 would light both.
        var lit = StarPercents.Count(percent => steps > 0 && steps * 100 >= percent * _levelSize);
        for (var star = 0; star < _stars.Length; star++)
            _stars[star].Color = star < lit ? LitStar : Look.Off;
        for (; _litStars < lit; _litStars++)
        {
            _ = _tweens.Punch(_stars[_litStars].Node, 0.4f, 0.3f);
            _onActiveStar.Invoke(false);
        }
        // Lowers the count after a reset, where the loop above doesn't run, so the stars can be
        // announced again in the next level.
        _litStars = lit;
    }
}
