using System.Numerics;

namespace Nubbix.Game.UserTarget.Providers;

public interface IUserTargetProvider
{
    /// <summary>False when there is nothing to look at now.</summary>
    bool TryGetTarget(out Vector3 targetPos);
}
