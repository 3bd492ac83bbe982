using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>The whole play field is one button.</summary>
public sealed class PressablePanel : IDisposable
{
    private readonly InvokableEvent _onPointerDown = new();
    private readonly IInputService _input;
    private readonly IMiniGameManager _game;

    public PressablePanel(IInputService input, IMiniGameManager game)
    {
        (_input, _game) = (input, game);
        input.PointerDown.AddListener(Press);
    }

    public Event OnPointerDownEvent => _onPointerDown;

    public void Dispose() => _input.PointerDown.RemoveListener(Press);

    private void Press(InputPointer pointer)
    {
        if (!_game.IsPaused)
            _onPointerDown.Invoke();
    }
}
