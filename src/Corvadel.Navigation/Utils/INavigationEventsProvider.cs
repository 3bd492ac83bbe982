using Corvadel.Navigation.Base;
using Corvadel.Navigation.Utils.Events;

namespace Corvadel.Navigation.Utils;

public interface INavigationEventsProvider<TScreen> where TScreen : BaseScreen
{
    void AddOnActiveScreenChangeListener(Action<NavigationEvent<TScreen>> listener);
    void RemoveOnActiveScreenChangeListener(Action<NavigationEvent<TScreen>> listener);
}
