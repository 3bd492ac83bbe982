using Nubbix.Game.UserTarget;
using Nubbix.Game.UserTarget.Providers;
using Nubbix.Game.Vivarok.Properties.Visualizers;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>Makes the pet look at the dirt spot being pulled, and then at the next one.</summary>
public sealed class CleaningUserTargetManager(CleaningStateMachine cleaning, DirtSpotPicker spots, UserTargetManager gaze, Container container) : IInitializable, ILateDisposable
{
    private readonly TransformTargetProvider _targetProvider = container.Create<TransformTargetProvider>();

    public void Initialize()
    {
        cleaning.OnCleaningStart.AddListener(pull => LookAt(pull.Dirt));
        cleaning.OnCleaningEnd.AddListener(LookAtNext);
        gaze.AddProvider(_targetProvider);
        LookAt(spots.DirtDictionary.Keys.FirstOrDefault());
    }

    public void LateDispose() => gaze.RemoveProvider(_targetProvider);

    private void LookAtNext(CleaningEventData pull)
    {
        if (!pull.Dirt.IsAttached)
            LookAt(spots.DirtDictionary.Keys.FirstOrDefault());
    }

    private void LookAt(Dirt? dirt) => _targetProvider.SetTargetTransform(dirt?.Node, cameraRelative: false);
}
