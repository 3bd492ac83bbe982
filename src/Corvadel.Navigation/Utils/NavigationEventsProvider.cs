using Corvadel.Navigation.Base;
using Corvadel.Navigation.Utils.Events;

namespace Corvadel.Navigation.Utils;

internal sealed class NavigationEventsProvider<TScreen>(Log log) : INavigationEventsProvider<TScreen> where TScreen : BaseScreen
{
    private Action<NavigationEvent<TScreen>>? _listeners;

    public void AddOnActiveScreenChangeListener(Action<NavigationEvent<TScreen>> listener) => _listeners += listener;
    public void RemoveOnActiveScreenChangeListener(Action<NavigationEvent<TScreen>> listener) => _listeners -= listener;

    /// <summary>Notifies the listeners. Their exceptions are logged, so that the other listeners still run and the navigator can finish the change.</summary>
    public void HandleActiveScreenChange(TScreen? activeScreen) => _listeners.CallEach(new(activeScreen), log);
}
