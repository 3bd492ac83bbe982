using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>What is shown in one go, and how high the container then stands. A tap skips all of it.</summary>
public sealed record MiniGameScreenBlock(float OffsetY, params IReadOnlyList<MiniGameRewardBasePanel> Panels);

/// <summary>Brings the blocks of the result into view, one after the other. Neither a tap nor a failure keeps the player from the last one.</summary>
public sealed class MiniGameRewardScreenBlocksContainer(params IEnumerable<MiniGameScreenBlock> blocks) : Component
{
    private const float ShowDuration = 0.4f;
    private const float FirstStay = 1;

    private readonly Queue<MiniGameScreenBlock> _blocksQueue = new(blocks);
    private Lifetime? _stage;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Log _log = null!;

    /// <summary>The first block is what counts: it is celebrated.</summary>
    public void ShowAll(Action celebrate) => Waits.Forget(async () =>
    {
        await ShowNext();
        celebrate();
        await Run(waits => waits.Delay(FirstStay));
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

    /// <summary>False if it didn't come to its end.</summary>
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
                _log.Error("A part of the result failed", exception);
            return false;
        }
    }
}
