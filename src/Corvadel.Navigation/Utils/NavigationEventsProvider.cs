using Corvadel.Navigation.Base;
using Corvadel.Navigation.Utils.Events;

namespace Corvadel.Navigation.Utils;

internal sealed class NavigationEventsProvider<TScreen>(Log log) : INavigationEventsProvider<TScreen> where TScreen : BaseScreen
{
    // replaced at every change, so that a notification runs over the listeners it began with
    private Action<NavigationEvent<TScreen>>[] _listeners = [];

    public void AddOnActiveScreenChangeListener(Action<NavigationEvent<TScreen>> listener) => _listeners = [.. _listeners, listener];

    public void RemoveOnActiveScreenChangeListener(Action<NavigationEvent<TScreen>> listener)
    {
        var index = Array.LastIndexOf(_listeners, listener);
        if (index >= 0)
            _listeners = [.. _listeners[..index], .. _listeners[(index + 1)..]];
    }

    public void HandleActiveScreenChange(TScreen? activeScreen)
    {
        foreach (var listener in _listeners)
        {
            try
            {
                listener(new(activeScreen));
            }
            catch (Exception exception)
            {
                // the navigator is half way through its change: the others must hear, and the old screen must go
                log.Error("A listener failed at a change of screen", exception);
            }
        }
    }
}
