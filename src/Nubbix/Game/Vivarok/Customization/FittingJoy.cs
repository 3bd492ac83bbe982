using System.Numerics;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.Vivarok.Customization;

/// <summary>Animates the fitting room's pet: it hops when its outfit changes, and looks at the pointer while the mouse button is held.</summary>
public sealed class FittingJoy(Node gaze) : Component
{
    private static readonly AnimationClip<Dial> Delight = new("Delight", 1, (pose, t) =>
    {
        var hop = Swell(Math.Clamp(t - 0.15f, 0, 0.5f), 0.5f);
        pose[Dial.Hop] = 0.5f * hop;
        pose[Dial.Stretch] = 0.4f * hop;
        pose[Dial.Squash] = 0.4f * Hold(t, 0, 0.1f, 0.15f, 0.25f) + 0.3f * Hold(t, 0.6f, 0.7f, 0.75f, 0.95f);
        pose[Dial.ArmsUp] = 0.6f * Hold(t, 0.1f, 0.3f, 0.6f, 1);
        pose[Dial.LookY] = Hold(t, 0, 0.15f, 0.7f, 1);
        pose[Dial.Smile] = pose[Dial.MouthOpen] = 0.7f * Hold(t, 0.05f, 0.25f, 0.7f, 1);
    });

    /// <summary>Seconds until a new item has finished appearing and its sound plays.</summary>
    private const float PlopDelay = 0.6f;

    private readonly Vector3 _rest = gaze.Position;
    private readonly AudioSource _plop = new() { Sound = "sounds/bath/pluck", Volume = 0.4f, PitchSpread = 0.1f };

    [Inject] private readonly Input _input = null!;

    private VivarokView _view = null!;
    private bool _isDressed;

    protected override void OnStart()
    {
        _view = Node.Get<VivarokView>()!;
        Node.Add(_plop);
        Node.Get<CustomizationSetup>()!.OnProfileUpdated.AddListener(OnDressed);
    }

    protected override void OnUpdate()
    {
        var finger = _input.Pointers.Count > 0 ? (_input.Pointers[0].Position / Camera.Screen - new Vector2(0.5f)) * 17 : default;
        // on the screen x grows to the right, in the world to the left
        gaze.Position = Vector3.Lerp(gaze.Position, finger == default ? _rest : new Vector3(-finger.X, 3.4f + finger.Y, 8), 1 - MathF.Exp(-8 * Clock.Delta));
    }

    private void OnDressed()
    {
        if (_isDressed)
        {
            _view.Animator.Actions.Play(Delight, 0.1f);
            Waits.Forget(Plop);
        }
        _isDressed = true;
    }

    private async Task Plop()
    {
        await Waits.Delay(PlopDelay);
        _plop.Play();
    }
}
