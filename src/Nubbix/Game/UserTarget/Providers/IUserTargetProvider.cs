using System.Numerics;

namespace Nubbix.Game.UserTarget.Providers;

public interface IUserTargetProvider
{
    /// <summary>Gets the world position for the pet to look at. False if there is none now.</summary>
    bool TryGetTarget(out Vector3 targetPos);
}
