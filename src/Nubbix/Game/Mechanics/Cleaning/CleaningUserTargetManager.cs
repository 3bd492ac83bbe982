/*
 * Steers the pet's gaze through a single target provider, which is registered with the gaze
 * manager on Initialize and removed on LateDispose. Pull events from CleaningStateMachine only
 * swap that provider's target.
 */
using Nubbix.Game.UserTarget;
using Nubbix.Game.UserTarget.Providers;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Properties.Visualizers;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>Makes the pet look at the dirt spot being pulled, and then at the place of the next one.</summary>
public sealed class CleaningUserTargetManager(CleaningStateMachine cleaning, DirtSpotPicker spots, VivarokInstance vivarok, UserTargetManager gaze, Container container)
    : IInitializable, ILateDisposable
{
    private readonly TransformTargetProvider _targetProvider = container.Create<TransformTargetProvider>();

    public void Initialize()
    {
        cleaning.OnCleaningStart.AddListener(pull => LookAt(pull.Dirt.Node));
        cleaning.OnCleaningEnd.AddListener(OnCleaningEnd);
        gaze.AddProvider(_targetProvider);
        LookAtNext();
    }

    public void LateDispose() => gaze.RemoveProvider(_targetProvider);

    private void OnCleaningEnd(CleaningEventData pull)
    {
        // After a failed pull the gaze stays on the same spot, which the tweezers still hold.
        if (!pull.Dirt.IsAttached)
            LookAtNext();
    }

    /// <summary>
    /// DirtPickerProcessor removes a detached spot before the end event is raised, so First is
    /// already another spot. With none left, the target is null.
    /// </summary>
    private void LookAtNext() => LookAt(spots.DirtDictionary.Count > 0 ? vivarok.View!.GetKeyPoint(spots.DirtDictionary.Values.First())!.Container : null);
    private void LookAt(Node? target) => _targetProvider.SetTargetTransform(target, cameraRelative: false);
}
