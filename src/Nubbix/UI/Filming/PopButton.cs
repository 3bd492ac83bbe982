namespace Nubbix.UI.Filming;

/// <summary>A button that shrinks out of view during a recording and grows back afterwards.</summary>
public sealed class PopButton : Component
{
    private const float Time = 0.5f;

    [Inject] private readonly Tweens _tweens = null!;

    private bool _isShown = true;

    public void Show(bool isShown)
    {
        if (isShown == _isShown)
            return;
        _isShown = Node.Get<Button>()!.IsInteractable = isShown;
        _tweens.Kill(Node);
        _tweens.ScaleTo(Node, isShown ? 1 : 0, Time).Ease(isShown ? Ease.OutBack : Ease.InBack);
    }

    public void HideAtOnce()
    {
        _isShown = Node.Get<Button>()!.IsInteractable = false;
        _tweens.Kill(Node);
        Node.Scale = default;
    }
}
