using System.Numerics;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>A hand rubs the pet with a soap, then it moves the cloud over the foam, until the pet is clean.</summary>
public sealed class WashingTutorialManager(
    HelpingHand hand, WashingUI soaps, SoapingManager soaping, ShowerView shower, VivarokInstance vivarok, ITutorialService tutorial, IPropertiesService properties,
    [Inject(GameplayCameraInstaller.CameraId)] Camera camera) : IInitializable, ITickable, IDisposable
{
    private const float Clean = 0.99f;

    /// <summary>Below its middle, so that the soap is still seen under the hand.</summary>
    private static readonly Vector2 Grip = new(0, -30);

    private static readonly Vector2 Body = new(190, 190), Sideways = new(265, 0);

    public void Initialize()
    {
        soaping.OnSoapingFinished.AddListener(ShowCloud);
        hand.Rub(() => FirstSoap?.MiddleOnScreen + Grip, () => camera.ToScreen(vivarok.View!.GetKeyPoint(KeyPointType.Nose)!.Container.WorldPosition), Body);
    }

    public void Tick()
    {
        if (properties.PropertiesSet.Get<WashingProperty>()!.Progress <= Clean)
            return;
        tutorial.SetStepCompleted(TutorialStep.Washing);
        hand.Leave();
    }

    public void Dispose() => soaping.OnSoapingFinished.RemoveListener(ShowCloud);

    private RectNode? FirstSoap => soaps.IsAtHand ? Enumerable.Range(0, soaps.Shelf.CellsCount).Select(cell => soaps.Shelf[cell]).FirstOrDefault(cell => cell.IsVisible)?.Rect : null;

    private void ShowCloud() => hand.Rub(Cloud, Cloud, Sideways);

    private Vector2? Cloud() => camera.ToScreen(shower.Position - Vector3.UnitY);
}
