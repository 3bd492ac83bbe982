using System.Numerics;
using Nubbix.Game.UserTarget.Providers;

namespace Nubbix.Game.UserTarget;

/// <summary>A moving mouse catches the pet's eye for a while. Whatever else there is to look at comes first.</summary>
public sealed class PointerGaze(UserTargetManager manager, Container container, Input input, Clock clock) : IInitializable, ITickable
{
    private const float Interest = 2.5f;

    private readonly ScreenPositionTargetProvider _provider = container.Create<ScreenPositionTargetProvider>();
    private Vector2 _lastPosition = input.Hover;
    private double _boredAt;

    public void Initialize() => manager.AddFallback(_provider);

    public void Tick()
    {
        if (input.Hover != _lastPosition)
        {
            _lastPosition = input.Hover;
            _boredAt = clock.Time + Interest;
            _provider.SetTargetScreenPos(_lastPosition);
        }
        _provider.SetActive(clock.Time < _boredAt);
    }
}
