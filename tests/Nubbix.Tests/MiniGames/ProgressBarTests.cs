/*
 * Feeds a mini game progress bar one score step at a time and checks which stars and levels it
 * announces and how far it fills. Show builds the bar, puts it on the fixture's root and only then
 * sets its size; the tests then call TryAddScore and let time run before they look at the results.
 */
using Nubbix.Tests.UI;
using Nubbix.UI.MiniGames;

namespace Nubbix.Tests.MiniGames;

public sealed class ProgressBarTests : IDisposable
{
    private readonly InterfaceFixture _ui = new();
    private readonly List<bool> _stars = [];

    public void Dispose() => _ui.Dispose();

    [Theory]
    [InlineData(10, null, "3 star, 6 star, 10 level, 13 star")]
    [InlineData(5, 3, "2 star, 3 star, 5 level, 7 star, 8 star")]
    [InlineData(1, null, "1 level, 2 level, 3 level, 4 level, 5 level, 6 level, 7 level, 8 level, 9 level, 10 level, 11 level, 12 level, 13 level")]
    [InlineData(0, null, "1 star, 1 star")]
    public void Stars_and_levels_come_at_their_steps(int size, int? maxLevel, string expected)
    {
        var bar = Show(size, maxLevel);
        var news = new List<string>();
        var step = 0;
        // The lambda reads the shared step variable when the event fires, so the half second after
        // each step must pass before the number rises.
        bar.OnActiveStar.AddListener(isLevel => news.Add($"{step} {(isLevel ? "level" : "star")}"));
        for (step = 1; step <= 13; step++)
        {
            _ui.Host.Do(bar.TryAddScore);
            _ui.Run(0.5);
        }
        Assert.Equal(expected, string.Join(", ", news));
    }

    [Fact]
    public void Steps_in_quick_succession_all_count()
    {
        var bar = Show(10, null);
        for (var step = 0; step < 13; step++)
            _ui.Host.Do(bar.TryAddScore);
        _ui.Run(1);
        // 13 steps on a bar of 10 fill it once and leave 3, hence 0.3; the single true in the
        // stars is the level at step 10.
        Assert.Equal(0.3f, bar.Node.Find("Done")!.Get<Image>()!.FillAmount, 0.001f);
        Assert.Equal([false, false, true, false], _stars);
    }

    private MinigameProgressBar Show(int size, int? maxLevel)
    {
        var node = MinigameProgressBar.Template(maxLevel: maxLevel);
        var bar = node.Get<MinigameProgressBar>()!;
        _ui.Host.Do(() => _ui.Root.Add(node));
        // Listening starts before SetSize, so the check below shows that sizing alone announces
        // nothing.
        bar.OnActiveStar.AddListener(_stars.Add);
        _ui.Host.Do(() => bar.SetSize(size));
        Assert.Empty(_stars);
        return bar;
    }
}
