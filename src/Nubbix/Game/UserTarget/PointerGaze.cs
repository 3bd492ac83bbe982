using System.Numerics;
using Nubbix.Game.UserTarget.Providers;

namespace Nubbix.Game.UserTarget;

/// <summary>Makes the pet look at the mouse for a few seconds after it moves. Every other gaze target has priority.</summary>
public sealed class PointerGaze(UserTargetManager manager, Container container, Input input, Clock clock) : IInitializable, ITickable
{
    private const float LookSeconds = 2.5f;

    private readonly ScreenPositionTargetProvider _provider = container.Create<ScreenPositionTargetProvider>();
    private Vector2 _lastPosition = input.Hover;
    private double _lookUntil;

    public void Initialize() => manager.AddFallback(_provider);

    public void Tick()
    {
        if (input.Hover != _lastPosition)
        {
            _lastPosition = input.Hover;
            _lookUntil = clock.Time + LookSeconds;
            _provider.SetTargetScreenPos(_lastPosition);
        }
        _provider.SetActive(clock.Time < _lookUntil);
    }
}
