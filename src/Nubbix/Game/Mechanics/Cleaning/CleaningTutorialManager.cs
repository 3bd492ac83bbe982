using System.Numerics;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Properties.Visualizers;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>A hand pulls at what sticks to the pet, one after the other, until there is nothing left.</summary>
public sealed class CleaningTutorialManager(
    HelpingHand hand, DirtPickerProcessor picker, CleaningToolController tool, DirtSpotPicker spots, ITutorialService tutorial,
    [Inject(GameplayCameraInstaller.CameraId)] Camera camera) : IInitializable, ITickable
{
    private const float Pull = 3.2f;

    /// <summary>The one that the tweezers hold, or the one to begin with.</summary>
    private Vector3? Spot => tool.IsAnimating ? null : (picker.Dirt ?? spots.DirtDictionary.Keys.FirstOrDefault())?.Node.WorldPosition;

    public void Initialize() => hand.Drag(() => OnScreen(Spot), () => OnScreen(Spot is { } spot ? spot + new Vector3(Pull * MathF.Sign(spot.X), 0, 0) : null));

    public void Tick()
    {
        if (spots.DirtDictionary.Count > 0)
            return;
        tutorial.SetStepCompleted(TutorialStep.Cleaning);
        hand.Leave();
    }

    private Vector2? OnScreen(Vector3? place) => place is { } point ? camera.ToScreen(point) : null;
}
