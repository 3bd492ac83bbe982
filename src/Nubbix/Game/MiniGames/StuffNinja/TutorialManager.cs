using System.Numerics;
using Nubbix.Game.MiniGames.StuffNinja.Items;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>Nearly stops time for each of a round's first items, while the tutorial hand shows the swipe.</summary>
public sealed class TutorialManager(
    HelpingHand hand, SpawningManager spawning, Camera camera, IRemoteConfigService remoteConfig, TimeScale pace, PlayTime time, Tweens tweens, Waits waits)
    : IInitializable
{
    private const double FlightTime = 1;
    private const float SlowDownTime = 0.3f, Slowest = 0.01f;

    /// <summary>Half the length of the hint's swipe, in UI units.</summary>
    private const float Reach = 100;

    /// <summary>Guided items that are still whole and in the air.</summary>
    private readonly HashSet<StuffItem> _guided = [];

    private int _itemsToSlice = (int)remoteConfig.GetValue("stuffNinjaTutorialSteps").LongValue;

    /// <summary>The item that time stops for: the last one thrown.</summary>
    private StuffItem? _item;
    private Tween? _slowDown;

    public void Initialize()
    {
        spawning.OnSpawn.AddListener(Guide);
        spawning.OnDeactivate.AddListener(Finish);
        hand.Swipe(() => Place(-Reach), () => Place(Reach));
    }

    private void Guide(StuffItem item)
    {
        if (_itemsToSlice <= 0)
            return;
        _itemsToSlice--;
        // an item thrown during the slow-down of the previous one needs time to rise
        if (_slowDown is { IsRunning: true })
        {
            _slowDown.Kill();
            pace.Own = 1;
        }
        _item = item;
        _guided.Add(item);
        item.OnSlice.AddListener(Finish);
        waits.Forget(SlowDown(item));
    }

    private async Task SlowDown(StuffItem item)
    {
        await time.Delay(FlightTime);
        if (_item == item)
            _slowDown = tweens.To(this, pace.Own, Slowest, SlowDownTime, speed => pace.Own = speed);
    }

    /// <summary>Lets time run again once any guided item is sliced or has fallen.</summary>
    private void Finish(StuffItem item)
    {
        if (!_guided.Remove(item))
            return;
        item.OnSlice.RemoveListener(Finish);
        _item = null;
        _slowDown?.Kill();
        pace.Own = 1;
    }

    /// <summary>
    /// Returns a screen point on the swipe that the tutorial hand shows. The swipe is vertical for an item at the screen's left or right edge, and horizontal for
    /// one at its centre.
    /// </summary>
    private Vector2? Place(float along)
    {
        if (_item is null || pace.Own > Slowest || pace.IsPaused)
            return null;
        var place = camera.ToScreen(_item.WholeView.Node.WorldPosition);
        var aside = 1 - 2 * place.X / Camera.Screen.X;
        var (sin, cos) = MathF.SinCos((1 - Math.Min(1, MathF.Abs(aside))) * MathF.CopySign(MathF.PI / 2, aside));
        return place + along * new Vector2(-sin, cos);
    }
}
