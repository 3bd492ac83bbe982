using System.Numerics;
using Nubbix.Game.Mechanics.Squishing;
using Nubbix.Game.Mechanics.Squishing.Manual;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Properties.Visualizers;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>Pulls a dirt spot: the skin stretches until the spot detaches, then springs back while the spot stays in the tweezers.</summary>
public sealed class DirtPickerProcessor(
    VivarokInstance instance, DirtSpotPicker spots, SquishingController squishing, ManualSquishingRaycaster raycaster, CleaningToolController tool, IAnalyticsService analytics,
    [Inject(GameplayCameraInstaller.CameraId)] Camera camera) : IDisposable
{
    /// <summary>Pull distance in mesh units at which the spot detaches.</summary>
    private const float RemoveRadius = 2.3f;

    /// <summary>World z of a detached spot, so that it is drawn in front of everything.</summary>
    private const float HeldDepth = 6;

    /// <summary>Seconds that the soft body keeps simulating after release.</summary>
    private const float SettleSeconds = 3;

    private GrabbedSkin? _skin;
    private int _pinnedGroupId;
    private Vector2 _grip;

    /// <summary>The spot that the tweezers hold.</summary>
    public Dirt? Dirt { get; set; }

    /// <summary>Starts a pull. Keeps the pointer's offset from the spot, because the press may be anywhere on the tweezers.</summary>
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
        if (new Vector2(pull.X, pull.Y).Length() < RemoveRadius)
            return;
        ReleaseSkin();
        Dirt!.Detach();
        tool.Snatch();
    }

    /// <summary>Ends the pull. Returns the removed spot, or null if it is still attached.</summary>
    public Dirt? FinishPickDirty()
    {
        ReleaseSkin();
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

    public void Dispose() => ReleaseSkin();

    private void ReleaseSkin()
    {
        if (_skin is null)
            return;
        _skin = null;
        squishing.UnpinGroup(_pinnedGroupId);
        instance.View!.UpdateableMesh.StopUpdateMesh(SettleSeconds);
    }
}
