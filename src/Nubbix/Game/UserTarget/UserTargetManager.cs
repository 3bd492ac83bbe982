using System.Numerics;
using Nubbix.Game.UserTarget.Providers;

namespace Nubbix.Game.UserTarget;

/// <summary>
/// Moves the pet's gaze target to the position given by the highest-priority provider that has one, or else to its rest position. The newest provider ranks
/// highest.
/// </summary>
public sealed class UserTargetManager(Node targetTransform, float targetSpeed, Clock clock) : ITickable
{
    private readonly List<IUserTargetProvider> _targetProviders = [];

    public Vector3 RestPos { get; } = targetTransform.WorldPosition;

    public void AddProvider(IUserTargetProvider strategy) => _targetProviders.Add(strategy);

    /// <summary>Adds a provider with the lowest priority.</summary>
    public void AddFallback(IUserTargetProvider strategy) => _targetProviders.Insert(0, strategy);

    public void RemoveProvider(IUserTargetProvider strategy) => _targetProviders.Remove(strategy);

    public void Tick()
    {
        var wanted = RestPos;
        for (var i = _targetProviders.Count - 1; i >= 0; i--)
        {
            if (!_targetProviders[i].TryGetTarget(out var target))
                continue;
            wanted = target;
            break;
        }
        targetTransform.WorldPosition = Vector3.Lerp(targetTransform.WorldPosition, wanted, Math.Clamp(targetSpeed * clock.Delta, 0, 1));
    }
}

public static class UserTargetInstaller
{
    public static void Install(Container container, Node targetTransform, float targetSpeed) =>
        container.Single<UserTargetManager>(targetTransform, targetSpeed);
}
