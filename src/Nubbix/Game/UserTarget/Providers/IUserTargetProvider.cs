using System.Numerics;

namespace Nubbix.Game.UserTarget.Providers;

public interface IUserTargetProvider
{
    /// False when there is nothing to look at now.
    bool TryGetTarget(out Vector3 targetPos);
}
