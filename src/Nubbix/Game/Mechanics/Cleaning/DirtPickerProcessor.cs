using System.Numerics;
using Nubbix.Game.Mechanics.Squishing;
using Nubbix.Game.Mechanics.Squishing.Manual;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Properties.Visualizers;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>Pulls at a spot: the skin comes along until it snaps back, and the spot stays in the tweezers.</summary>
public sealed class DirtPickerProcessor(
    VivarokInstance instance, DirtSpotPicker spots, SquishingController squishing, ManualSquishingRaycaster raycaster, CleaningToolController tool, IAnalyticsService analytics,
    [Inject(GameplayCameraInstaller.CameraId)] Camera camera) : IDisposable
{
    /// <summary>The skin gives so far.</summary>
    private const float RemoveRadius = 2.3f;

    /// <summary>A loose spot is held before everything else.</summary>
    private const float HeldDepth = 6;

    /// <summary>The body needs so long to come to rest.</summary>
    private const float SecondsToSwingOut = 3;

    private GrabbedSkin? _skin;
    private int _pinnedGroupId;
    private Vector2 _grip;

    /// <summary>The spot that the tweezers hold.</summary>
    public Dirt? Dirt { get; set; }

    /// <summary>The finger may be anywhere on the tweezers: what counts is its way from there.</summary>
    public void StartPickDirty(Vector2 finger)
    {
        _grip = camera.ToScreen(Dirt!.Node.WorldPosition) - finger;
        _skin = raycaster.Grab(instance.View!.GetKeyPoint(spots.DirtDictionary[Dirt])!.AttachedVertexIndex);
        instance.View.UpdateableMesh.StartUpdateMesh();
        _pinnedGroupId = squishing.PinGroup(_skin.Vertices, Vector3.Zero);
    }

    public void DisplaceDirt(Vector2 finger)
    {
        var ray = camera.ScreenRay(finger + _grip);
        if (_skin is null)
        {
            Dirt!.MoveTo(ray.Origin with { Z = HeldDepth });
            return;
        }
        var pull = raycaster.PullFrom(_skin, ray);
        squishing.UpdateGroupOffset(_pinnedGroupId, pull);
        // a finger that let go of the skin elsewhere would end the body's movement
        instance.View!.UpdateableMesh.StartUpdateMesh();
        if (new Vector2(pull.X, pull.Y).Length() < RemoveRadius)
            return;
        LetGoOfSkin();
        Dirt!.Detach();
        tool.Snatch();
    }

    /// <summary>The spot that has come off; null if it still sticks.</summary>
    public Dirt? FinishPickDirty()
    {
        LetGoOfSkin();
        if (Dirt is not { IsAttached: false } dirt)
            return null;
        dirt.DetachTweezer();
        analytics.TrackEvent("hygiene", "clean_action");
        spots.DirtDictionary.Remove(dirt);
        if (spots.DirtDictionary.Count == 0)
            analytics.TrackEvent("hygiene", "clean_action_complete");
        dirt.Disable();
        Dirt = null;
        return dirt;
    }

    public void Dispose() => LetGoOfSkin();

    private void LetGoOfSkin()
    {
        if (_skin is null)
            return;
        _skin = null;
        squishing.UnpinGroup(_pinnedGroupId);
        instance.View!.UpdateableMesh.StopUpdateMesh(SecondsToSwingOut);
    }
}
