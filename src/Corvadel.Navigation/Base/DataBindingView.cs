/*
 * Runs the registered binders in each late update unless they are paused. Enabling the view
 * resumes them, except where a subclass overrides OnEnable, as BaseScreen does to leave that to
 * its navigator.
 */
using Corvadel.Navigation.Utils;

namespace Corvadel.Navigation.Base;

/// <summary>A view that polls its bound values every frame and updates itself when they change.</summary>
public abstract class DataBindingView : Component
{
    /// <summary>
    /// Binders stay for the view's lifetime and run in the order they were added.
    /// </summary>
    private readonly List<IDataBinder> _dataBinders = [];
    private bool _isDataBindersEnabled = true;

    public void PauseBindings() => _isDataBindersEnabled = false;
    public void ResumeBindings() => _isDataBindersEnabled = true;

    protected void BindData<T>(Func<T> getter, Action<T> setter, Func<T, T, bool>? comparator = null) =>
        _dataBinders.Add(new DataBinder<T>(getter, setter, comparator));

    protected override void OnEnable() => ResumeBindings();

    protected override void OnLateUpdate()
    {
        if (!_isDataBindersEnabled)
            return;
        foreach (var binder in _dataBinders)
            binder.UpdateBindingData();
    }
}
