using System.Numerics;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Properties.Visualizers;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>The cleaning lesson: the tutorial hand shows how to pull off each dirt spot until none is left.</summary>
public sealed class CleaningTutorialManager(
    HelpingHand hand, CleaningStateMachine cleaning, DirtPickerProcessor picker, CleaningToolController tool, DirtSpotPicker spots, ITutorialService tutorial,
    [Inject(GameplayCameraInstaller.CameraId)] Camera camera) : IInitializable, ITickable
{
    private const float Pull = 3.2f;

    /// <summary>World position of the dirt spot in the tweezers or, if they are empty, of the first remaining spot. Null while the tweezers move.</summary>
    private Vector3? Spot => tool.IsAnimating ? null : (picker.Dirt ?? spots.DirtDictionary.Keys.FirstOrDefault())?.Node.WorldPosition;

    /// <summary>Where the hand lets go: beside the pet or, if the tweezers wait for a tap on a spot, at the spot itself.</summary>
    private Vector3? End => Spot is { } spot && (cleaning.IsAutoClick || picker.Dirt is not null) ? spot + new Vector3(Pull * MathF.Sign(spot.X), 0, 0) : Spot;

    public void Initialize() => hand.Drag(() => OnScreen(Spot), () => OnScreen(End), delay: cleaning.IsAutoClick ? 1.5f : 1);

    public void Tick()
    {
        if (spots.DirtDictionary.Count > 0)
            return;
        tutorial.SetStepCompleted(TutorialStep.Cleaning);
        hand.Leave();
    }

    private Vector2? OnScreen(Vector3? place) => place is { } point ? camera.ToScreen(point) : null;
}
