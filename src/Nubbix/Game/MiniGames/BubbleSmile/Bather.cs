/*
 * Keeps a looping bath clip running on the pet's animator and interrupts it with a cheer when the
 * board reports a big enough match. OnWake finds the view on the same node, registers the reduced
 * outfit and subscribes to the level. OnUpdate then restarts the bath clip whenever no action is
 * current, and both clips build their pose through Sit.
 */
using Nubbix.Game.MiniGames.BubbleSmile.Board;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.MiniGames.BubbleSmile;

/// <summary>Animates the pet in its bath below the board. It cheers when a large group pops.</summary>
public sealed class Bather : Component, ICustomizationProfileProvider
{
    private const int MinMatchToCheer = 4;

    /// <summary>Idle clip. The feelers hang down so that they don't cover the lowest bubbles.</summary>
    private static readonly AnimationClip<Dial> Bathing = new("Bathing", 2.4f, (pose, t) => Sit(pose, joy: 0.7f, arms: 0.8f + 0.08f * Wave(t, 2.4f))) { Loops = true };

    /// <summary>
    /// It doesn't loop, unlike Bathing, so that OnUpdate can return to the bath clip once no action
    /// is current.
    /// </summary>
    private static readonly AnimationClip<Dial> Cheering = new("Cheering", 1.2f, (pose, t) =>
    {
        Sit(pose, joy: 1, arms: 1 + 0.2f * Wave(t, 0.4f));
        pose[Dial.LeanLeft] = 0.25f * Wave(t, 0.6f);
    }) { FadeIn = 0.1f };

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly Level _level = null!;

    private VivarokView _view = null!;

    /// <summary>The pet's outfit without hat, nose and chin items.</summary>
    public CustomizationProfile Profile => _customization.CurrentProfile with { Hat = null, Nose = null, Chin = null };

    protected override void OnWake()
    {
        _view = Node.Get<VivarokView>()!;
        Node.Get<CustomizationSetup>()!.AddProvider(this);
        _level.OnMatch.AddListener(slots =>
        {
            // The limit is inclusive: a group of 4 cheers, a group of 3 leaves the current clip
            // alone.
            if (slots.Count >= MinMatchToCheer)
                _view.Animator.Actions.Play(Cheering);
        });
    }

    protected override void OnUpdate()
    {
        if (_view.Animator.Actions.Current is null)
            _view.Animator.Actions.Play(Bathing);
    }

    /// <summary>
    /// Joy scales the whole face at once: 0.7 gives a smile of 0.88 and a mouth opening of 0.49,
    /// while 1 gives 1.0 and 0.7.
    /// </summary>
    private static void Sit(Pose<Dial> pose, float joy, float arms)
    {
        pose[Dial.Smile] = 0.6f + 0.4f * joy;
        pose[Dial.MouthOpen] = 0.7f * joy;
        pose[Dial.MouthWide] = 0.4f * joy;
        pose[Dial.CheeksUp] = 0.7f * joy;
        pose[Dial.Brows] = 0.8f * joy;
        pose[Dial.LookY] = 0.6f;
        pose[Dial.FeelersDown] = 0.95f;
        pose[Dial.ArmsUp] = arms;
    }
}
