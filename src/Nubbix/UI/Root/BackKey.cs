using System.Numerics;

namespace Nubbix.UI;

/// Escape and the mouse's back button press the close button that the player sees: the newest one that he could tap himself.
public sealed class BackKey(Input input, Canvases canvases) : ITickable
{
    private readonly List<BackButton> _buttons = [];

    internal void Add(BackButton button) => _buttons.Add(button);
    internal void Remove(BackButton button) => _buttons.Remove(button);

    public void Tick()
    {
        if (input.Pressed.Contains(Key.Back))
            _buttons.FindLast(IsReachable)?.Button.Click();
    }

    private bool IsReachable(BackButton back)
    {
        if (!back.Button.CanBeClicked || back.Node.GetInParents<Canvas>() is not { } canvas)
            return false;
        var rect = (RectNode)back.Node;
        var center = canvas.ToScreen(rect.ToWorld(new Vector3(rect.Corner + rect.Size / 2, 0)));
        return canvases.Hit(center)?.GetInParents<BackButton>() == back;
    }
}

/// Marks the close button of a screen. It stands beside the button itself.
public sealed class BackButton : Component
{
    [Inject] private readonly BackKey _backKey = null!;

    internal Button Button => Node.Get<Button>()!;

    protected override void OnEnable() => _backKey.Add(this);
    protected override void OnDisable() => _backKey.Remove(this);
}
