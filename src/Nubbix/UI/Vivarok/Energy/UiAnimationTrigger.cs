namespace Nubbix.UI.Vivarok;

/// <summary>Plays all component animations in its descendants, forwards or backwards.</summary>
public sealed class UiAnimationTrigger : Component
{
    private IReadOnlyList<BaseComponentAnimation> _allAnimations = [];
    private bool _isVisible;

    public void PlayAll()
    {
        if (_isVisible)
            return;
        _isVisible = true;
        foreach (var animation in _allAnimations)
        {
            if (animation.Node.IsActive)
                animation.Play();
            animation.Node.IsActive = true;
        }
    }

    public void PlayBackwards()
    {
        if (!_isVisible)
            return;
        _isVisible = false;
        foreach (var animation in _allAnimations)
            animation.PlayBackwards();
    }

    protected override void OnWake()
    {
        _allAnimations = [.. Node.GetInChildren<BaseComponentAnimation>()];
        foreach (var animation in _allAnimations)
            animation.Node.IsActive = false;
    }
}
