using System.Numerics;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>The washing lesson: the tutorial hand shows soaping and then showering, until the pet is clean.</summary>
public sealed class WashingTutorialManager(
    HelpingHand hand, WashingUI soaps, SoapingManager soaping, VivarokInstance vivarok, ITutorialService tutorial, IPropertiesService properties,
    [Inject(GameplayCameraInstaller.CameraId)] Camera camera, Lifetime life) : IInitializable
{
    private const float Clean = 0.99f;

    /// <summary>Offset of the hand from the soap's centre in UI units, so that the soap stays visible.</summary>
    private static readonly Vector2 Grip = new(0, -30);

    private static readonly Vector2 Body = new(190, 190), Sideways = new(265, 0);

    public void Initialize()
    {
        soaping.OnSoapingFinished.AddListener(HandleSoapingFinished, life);
        hand.Rub(() => FirstSoap?.MiddleOnScreen + Grip, () => camera.ToScreen(vivarok.View!.GetKeyPoint(KeyPointType.Nose)!.Container.WorldPosition), Body, delay: 0.5f);
        var level = properties.PropertiesSet.Get<WashingProperty>()!.Level;
        level.AddOnChangeListener(WashingPropertyChange, life);
        WashingPropertyChange(level.Value, 0);
    }

    /// <summary>Makes the hand show the shower gesture at once, even while the pointer is down: the player is still rubbing and would otherwise miss it.</summary>
    private void HandleSoapingFinished()
    {
        if (tutorial.IsStepCompleted(TutorialStep.Washing))
            return;
        hand.Rub(Cloud, Cloud, Sideways);
        hand.ForceGesture();
    }

    private void WashingPropertyChange(float progress, float oldProgress)
    {
        if (progress <= Clean)
            return;
        tutorial.SetStepCompleted(TutorialStep.Washing);
        hand.Leave();
    }

    private RectNode? FirstSoap => soaps.IsFullyShown ? Enumerable.Range(0, soaps.Shelf.CellsCount).Select(cell => soaps.Shelf[cell]).FirstOrDefault(cell => cell.IsVisible)?.Rect : null;

    private Vector2? Cloud() => camera.ToScreen(ShowerView.InitialPosition - Vector3.UnitY);
}
