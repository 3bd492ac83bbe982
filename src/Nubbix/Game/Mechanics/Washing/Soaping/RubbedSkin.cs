/*
 * Keeps at most one grab on the pet's skin: the first Rub that hits pins the vertices under the
 * soap, later ones shift that group by the pull, and Release unpins it and lets the mesh settle. A
 * non-null _skin marks the grab as active and _group as valid.
 */
using System.Numerics;
using Nubbix.Game.Mechanics.Squishing;
using Nubbix.Game.Mechanics.Squishing.Manual;
using Nubbix.Game.Vivarok;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Makes the soap drag the pet's skin a short way and then release it. Bypasses SquishingController, so it causes no property changes or sounds.</summary>
public sealed class RubbedSkin(VivarokInstance vivarok, IVerticesPinner pinner, ManualSquishingRaycaster raycaster) : IDisposable
{
    private const float SlipsAfter = 0.7f, SettleSeconds = 3;

    private GrabbedSkin? _skin;
    private int _group;

    public void Rub(Ray soap)
    {
        if (_skin is null)
        {
            Grab(soap);
            return;
        }
        var way = raycaster.PullFrom(_skin, soap);
        // Once slipped, the next Rub grabs afresh at the soap's current place, so a long stroke
        // becomes a series of short tugs.
        if (way.Length() > SlipsAfter)
            Release();
        else
            pinner.UpdateGroupOffset(_group, way);
    }

    public void Release()
    {
        if (_skin is null)
            return;
        _skin = null;
        pinner.UnpinGroup(_group);
        vivarok.View!.UpdateableMesh.StopUpdateMesh(SettleSeconds);
    }

    public void Dispose() => Release();

    private void Grab(Ray soap)
    {
        _skin = raycaster.RaycastVertices(soap);
        if (_skin is null)
            return;
        // Runs only after a hit, which pairs each start with the stop in Release.
        vivarok.View!.UpdateableMesh.StartUpdateMesh();
        _group = pinner.PinGroup(_skin.Vertices, Vector3.Zero);
    }
}
