namespace Nubbix.UI;

/// <summary>Makes Escape and the mouse's back button click the newest close button that is clickable and not covered.</summary>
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

    private bool IsReachable(BackButton back) =>
        back.Button.CanBeClicked && canvases.Hit(back.Rect.MiddleOnScreen)?.GetInParents<BackButton>() == back;
}

/// <summary>Marks the Button on its node as one that closes a screen or popup, so that the back key can click it.</summary>
public sealed class BackButton : Component
{
    [Inject] private readonly BackKey _backKey = null!;

    internal Button Button => Node.Get<Button>()!;

    protected override void OnEnable() => _backKey.Add(this);
    protected override void OnDisable() => _backKey.Remove(this);
}
