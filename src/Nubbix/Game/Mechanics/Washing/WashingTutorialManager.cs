using System.Numerics;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>A hand rubs the pet with a soap, then it moves the cloud over the foam, until the pet is clean.</summary>
public sealed class WashingTutorialManager(
    HelpingHand hand, WashingUI soaps, SoapingManager soaping, ShowerView shower, VivarokInstance vivarok, ITutorialService tutorial, IPropertiesService properties,
    [Inject(GameplayCameraInstaller.CameraId)] Camera camera, Lifetime life) : IInitializable, ITickable
{
    private const float Clean = 0.99f;

    /// <summary>Below its middle, so that the soap is still seen under the hand.</summary>
    private static readonly Vector2 Grip = new(0, -30);

    private static readonly Vector2 Body = new(190, 190), Sideways = new(265, 0);

    public void Initialize()
    {
        soaping.OnSoapingFinished.AddListener(() => hand.Rub(Cloud, Cloud, Sideways), life);
        hand.Rub(() => FirstSoap?.MiddleOnScreen + Grip, () => camera.ToScreen(vivarok.View!.GetKeyPoint(KeyPointType.Nose)!.Container.WorldPosition), Body);
    }

    public void Tick()
    {
        if (properties.PropertiesSet.Get<WashingProperty>()!.Progress <= Clean)
            return;
        tutorial.SetStepCompleted(TutorialStep.Washing);
        hand.Leave();
    }

    private RectNode? FirstSoap => soaps.IsAtHand ? Enumerable.Range(0, soaps.Shelf.CellsCount).Select(cell => soaps.Shelf[cell]).FirstOrDefault(cell => cell.IsVisible)?.Rect : null;

    private Vector2? Cloud() => camera.ToScreen(shower.Position - Vector3.UnitY);
}
