using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>The whole play field is one button.</summary>
public sealed class PressablePanel(IInputService input, IMiniGameManager game, Lifetime life) : IInitializable
{
    private readonly InvokableEvent _onPointerDown = new();

    public Event OnPointerDownEvent => _onPointerDown;

    public void Initialize() => input.PointerDown.AddListener(Press, life);

    private void Press(InputPointer pointer)
    {
        if (!game.IsPaused)
            _onPointerDown.Invoke();
    }
}
