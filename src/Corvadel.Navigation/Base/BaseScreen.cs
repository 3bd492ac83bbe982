namespace Corvadel.Navigation.Base;

/// <summary>A screen that a navigator shows. It may animate in and out, and calls back when done. Its data bindings are paused while it is inactive.</summary>
public abstract class BaseScreen : DataBindingView
{
    private int _transition;

    /// <summary>True if the screen is pooled for reuse when it closes, instead of being destroyed.</summary>
    public bool IsPoolable { get; internal set; }

    /// <summary>True from the moment a navigator opens the screen until it starts to disappear.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>True while the screen is active: its appear transition has finished and no other screen covers it.</summary>
    public bool HasAppeared { get; private set; }

    /// <summary>The dependency injection container created when the screen was last opened. It is disposed when the screen closes.</summary>
    internal Container? Scope { get; set; }

    /// <summary>True from <see cref="OnBecameInactive"/> until the screen is uncovered, reopened or activated again.</summary>
    internal bool IsInactive { get; private set; }

    public virtual void OnAppear(Action? onComplete) => onComplete?.Invoke();
    public virtual void OnDisappear(Action? onComplete) => onComplete?.Invoke();
    public virtual void OnBecameActive() => ResumeBindings();
    public virtual void OnBecameInactive() => PauseBindings();

    /// <summary>Makes this screen visible while the one above it closes. Clears IsInactive, so that this screen is deactivated again if another one opens on top.</summary>
    public void Uncover()
    {
        Node.IsActive = true;
        IsInactive = false;
    }

    /// <summary>Empty on purpose: a screen's data bindings resume when the navigator activates it, not as soon as it becomes visible.</summary>
    protected override void OnEnable() { }

    internal void Open()
    {
        IsOpen = true;
        IsInactive = false;
    }

    internal void Appear(Action onComplete) => OnAppear(Latest(onComplete));

    /// <summary>Closes the screen. If its transition can't start, the callback runs at once, so that the navigator still removes the screen.</summary>
    internal void Disappear(Action onComplete)
    {
        IsOpen = HasAppeared = false;
        var finish = Latest(onComplete);
        try
        {
            OnDisappear(finish);
        }
        catch
        {
            finish();
            throw;
        }
    }

    internal void BecomeActive()
    {
        IsInactive = false;
        HasAppeared = true;
        OnBecameActive();
    }

    /// <summary>Deactivates the screen, and drops the completion callback of an appear transition that is still running.</summary>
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

    /// <summary>Wraps a transition's callback so that it runs at most once, and not at all if a later transition has started or the screen was released.</summary>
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
