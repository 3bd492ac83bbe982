using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Reports a press anywhere on the play field, unless the round is paused.</summary>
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
