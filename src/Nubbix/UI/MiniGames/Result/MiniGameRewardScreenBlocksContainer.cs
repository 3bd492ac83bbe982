using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>
/// A group of result panels that a single tap skips together. While this block is shown, the parent node of all blocks is shifted vertically by OffsetY, in UI
/// units.
/// </summary>
public sealed record MiniGameScreenBlock(float OffsetY, params IReadOnlyList<MiniGameRewardBasePanel> Panels);

/// <summary>Shows the result's blocks one after another. The last block is always reached, even after a skip or an exception.</summary>
public sealed class MiniGameRewardScreenBlocksContainer(params IEnumerable<MiniGameScreenBlock> blocks) : Component
{
    private const float ShowDuration = 0.4f;
    private const float FirstStay = 1;

    private readonly Queue<MiniGameScreenBlock> _blocksQueue = new(blocks);
    private Lifetime? _stage;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Log _log = null!;

    /// <summary>Shows all blocks, and calls <paramref name="celebrate"/> after the first.</summary>
    public void ShowAll(Action celebrate) => Waits.Forget(async () =>
    {
        await ShowNext();
        celebrate();
        await Waits.Delay(FirstStay);
        while (_blocksQueue.Count > 0)
            await ShowNext();
    });

    public void SkipStage() => _stage?.End();

    private async Task ShowNext()
    {
        var block = _blocksQueue.Dequeue();
        var panels = block.Panels.Where(panel => panel.IsWanted).ToArray();
        var slide = _tweens.MoveTo(Rect, new Vector2(0, block.OffsetY), ShowDuration);
        if (await Run(waits => Show(panels, waits)))
            return;
        slide.Complete();
        foreach (var panel in panels)
            await Run(_ => panel.CompleteShow());
    }

    private static async Task Show(IEnumerable<MiniGameRewardBasePanel> panels, Waits waits)
    {
        foreach (var panel in panels)
        {
            await panel.Show(waits);
            await waits.Delay(panel.StayDuration);
            await panel.FadeOut(waits);
        }
    }

    /// <summary>Runs a skippable step. Returns false if it was skipped or threw.</summary>
    private async Task<bool> Run(Func<Waits, Task> stage)
    {
        using var life = _stage = new Lifetime(Lifetime);
        try
        {
            await stage(Waits.For(life));
            return true;
        }
        catch (Exception exception) when (!Lifetime.IsEnded)
        {
            if (!life.IsEnded)
                _log.Error("A panel of the result screen failed", exception);
            return false;
        }
    }
}
