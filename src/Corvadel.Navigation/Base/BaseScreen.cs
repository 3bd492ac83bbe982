namespace Corvadel.Navigation.Base;

/// <summary>What a navigator shows. A screen may take its time to come and go; it says when it has done so. Its bindings rest while it isn't active.</summary>
public abstract class BaseScreen : DataBindingView
{
    private int _transition;

    /// <summary>Kept for reuse when it closes, instead of being destroyed.</summary>
    public bool IsPoolable { get; internal set; }

    /// <summary>From the moment a navigator takes the screen until it lets it go; a disappearing screen is no longer open.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>It has come all the way, and nothing covers it.</summary>
    public bool HasAppeared { get; private set; }

    /// <summary>The services of this opening. They end with it.</summary>
    internal Container? Scope { get; set; }

    /// <summary>Told that it is no longer the active one, and not yet that it is again.</summary>
    internal bool IsInactive { get; private set; }

    public virtual void OnAppear(Action? onComplete) => onComplete?.Invoke();
    public virtual void OnDisappear(Action? onComplete) => onComplete?.Invoke();
    public virtual void OnBecameActive() => ResumeBindings();
    public virtual void OnBecameInactive() => PauseBindings();

    /// <summary>Lets it be seen while the one above it goes, whoever is the next: that one covers it anew.</summary>
    public void Uncover()
    {
        Node.IsActive = true;
        IsInactive = false;
    }

    internal void Open()
    {
        IsOpen = true;
        IsInactive = false;
    }

    internal void Appear(Action onComplete) => OnAppear(Latest(onComplete));

    internal void Disappear(Action onComplete)
    {
        IsOpen = HasAppeared = false;
        OnDisappear(Latest(onComplete));
    }

    internal void BecomeActive()
    {
        IsInactive = false;
        HasAppeared = true;
        OnBecameActive();
    }

    /// <summary>Also ends an appearance that is still under way: others have taken the stage.</summary>
    internal void BecomeInactive()
    {
        IsInactive = true;
        HasAppeared = false;
        _transition++;
        OnBecameInactive();
    }

    internal void Release()
    {
        IsOpen = false;
        _transition++;
    }

    /// <summary>Only the latest transition may finish, and once: what was cut short, or belongs to an earlier life of a pooled screen, stays silent.</summary>
    private Action Latest(Action onComplete)
    {
        var transition = ++_transition;
        return () =>
        {
            if (transition != _transition)
                return;
            _transition++;
            onComplete();
        };
    }
}
