namespace Nubbix.UI;

/// <summary>One cell of a shelf. It shrinks and is deactivated when it scrolls out of view.</summary>
public sealed class ShelfCell : Component
{
    private const float HiddenScale = 0.1f;

    [Inject] private readonly Tweens _tweens = null!;

    public bool IsVisible { get; private set; }

    /// <summary>Shows or hides the cell without animation.</summary>
    public void Initialize(bool isShown)
    {
        IsVisible = Node.IsActive = isShown;
        Node.Scale = new(isShown ? 1 : HiddenScale);
    }

    public Task Show(float transitionDuration)
    {
        if (IsVisible)
            return Task.CompletedTask;
        IsVisible = Node.IsActive = true;
        return Resize(1, transitionDuration);
    }

    public async Task Hide(float transitionDuration)
    {
        if (!IsVisible)
            return;
        IsVisible = false;
        await Resize(HiddenScale, transitionDuration);
        // it may have been shown again meanwhile
        if (!IsVisible)
            Node.IsActive = false;
    }

    private Task Resize(float scale, float seconds)
    {
        _tweens.Kill(this);
        return _tweens.To(this, Node.Scale, new(scale), seconds, size => Node.Scale = size).Ease(Ease.InOutCirc).Ended;
    }
}
