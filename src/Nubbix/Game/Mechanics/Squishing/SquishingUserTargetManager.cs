using System.Numerics;
using Nubbix.Game.UserTarget;
using Nubbix.Game.UserTarget.Providers;
using Nubbix.Game.Vivarok;

namespace Nubbix.Game.Mechanics.Squishing;

/// <summary>Makes the pet look at the patch of skin being pulled; if there are several, at the one grabbed first.</summary>
public sealed class SquishingUserTargetManager(
    Container container, SquishingController squishingController, UserTargetManager userTargetManager, VivarokInstance vivarokInstance)
    : IInitializable
{
    private readonly PositionTargetProvider _targetProvider = container.Create<PositionTargetProvider>();
    private int? _targetGroupId;

    public void Initialize()
    {
        _targetProvider.SetActive(false);
        userTargetManager.AddProvider(_targetProvider);
        squishingController.OnSquishingStart.AddListener(Follow, container.Lifetime);
        squishingController.OnSquishing.AddListener(Follow, container.Lifetime);
        squishingController.OnSquishingEnd.AddListener(HandleSquishingEnd, container.Lifetime);
    }

    private void Follow(SquishingEvent squishing)
    {
        _targetGroupId ??= squishing.VerticesGroupId;
        if (squishing.VerticesGroupId != _targetGroupId)
            return;
        _targetProvider.SetActive(true);
        _targetProvider.SetTargetPos(GetTargetFromVerticesGroup(squishing.VerticesGroupId), cameraRelative: false);
    }

    private void HandleSquishingEnd(SquishingEvent squishing)
    {
        if (squishing.VerticesGroupId != _targetGroupId)
            return;
        _targetGroupId = null;
        _targetProvider.SetActive(false);
    }

    private Vector3 GetTargetFromVerticesGroup(int groupId)
    {
        var mesh = vivarokInstance.View!.UpdateableMesh;
        return mesh.Node.ToWorld(mesh.CurrentVertices[squishingController.GetVerticesGroup(groupId)[0]]);
    }
}
