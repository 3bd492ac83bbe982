/*
 * Shows up to three flies as the washing progress falls below one half, and directs the pet's gaze
 * to one of them. Level changes show or hide the flies, and Tick reads their IsShowing to choose a
 * target. Both rely on the shown flies coming first in the list.
 */
using Nubbix.Game.Services.Properties;
using Nubbix.Game.UserTarget;
using Nubbix.Game.UserTarget.Providers;

namespace Nubbix.Game.Vivarok.Properties.Visualizers;

/// <summary>Shows flies around an unwashed pet, and makes it look at them.</summary>
public sealed class FliesVisualizer : AbstractPropertyVisualizer<WashingProperty>, ITickable
{
    private const int FliesCount = 3;
    private const float ChangeTargetEvery = 5;

    private readonly List<Fly> _flies = [];
    private readonly TransformTargetProvider _gaze;
    private readonly Clock _clock;
    private readonly Random _random;
    /// <summary>
    /// Below 0 means that a new gaze target is due at the next tick with a fly showing.
    /// </summary>
    private float _untilChange = -1;

    public FliesVisualizer(
        Func<Node> flyTemplate, VivarokInstance vivarok, IPropertiesService propertiesService, SignalBus signalBus,
        UserTargetManager userTargetManager, Container container, Scene scene, Clock clock, Random random) : base(vivarok, propertiesService, signalBus)
    {
        (_clock, _random) = (clock, random);
        _gaze = container.Create<TransformTargetProvider>();
        userTargetManager.AddProvider(_gaze);
        for (var i = 0; i < FliesCount; i++)
            _flies.Add(scene.Root.Add(flyTemplate()).Get<Fly>()!);
    }

    public void Tick()
    {
        var showing = 0;
        while (showing < FliesCount && _flies[showing].IsShowing)
            showing++;
        if (showing == 0)
        {
            // Makes the pet look at the next fly at once instead of waiting out the old countdown.
            _untilChange = -1;
            _gaze.SetTargetTransform(null, false);
            return;
        }
        if (_untilChange < 0)
        {
            _untilChange = ChangeTargetEvery;
            _gaze.SetTargetTransform(_flies[_random.Next(showing)].Node, false);
        }
        _untilChange -= _clock.Delta;
    }

    /// <summary>Shows one fly when the washing property is down to a third, two at a sixth and three at 0.</summary>
    protected override void HandlePropertyLevelChange(float level, float oldLevel)
    {
        var dirt = 1 - MathExtensions.Remap(Property!.Progress, 0, 0.5f, 0, 1);
        // Progress 1/3 gives dirt 1/3 and (int)1.01 = 1; the 0.01 absorbs rounding errors. At one
        // half or more, no fly is shown.
        var count = (int)(dirt * FliesCount + 0.01f);
        for (var i = 0; i < FliesCount; i++)
        {
            // Show and Hide ignore repeated calls, so unchanged flies aren't disturbed.
            if (i < count)
                _flies[i].Show();
            else
                _flies[i].Hide();
        }
    }
}
