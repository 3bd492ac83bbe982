using Corvadel.Navigation.Base;
using Corvadel.Navigation.Utils.Events;

namespace Corvadel.Navigation.Utils;

internal sealed class NavigationEventsProvider<TScreen>(Log log) : INavigationEventsProvider<TScreen> where TScreen : BaseScreen
{
    private Action<NavigationEvent<TScreen>>? _listeners;

    public void AddOnActiveScreenChangeListener(Action<NavigationEvent<TScreen>> listener) => _listeners += listener;
    public void RemoveOnActiveScreenChangeListener(Action<NavigationEvent<TScreen>> listener) => _listeners -= listener;

    /// <summary>The navigator is half way through its change: whoever fails at it, the others must hear, and the old screen must go.</summary>
    public void HandleActiveScreenChange(TScreen? activeScreen) => _listeners.CallEach(new(activeScreen), log);
}
