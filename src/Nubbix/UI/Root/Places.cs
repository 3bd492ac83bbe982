using Nubbix.UI.Tabs;

namespace Nubbix.UI;

/// <summary>Opens a main location, such as the pet's home or the garden: in its tab if it has one, otherwise as a full screen.</summary>
public sealed class Places([Inject(NavigatorId.RootScreens)] StackNavigator screens, IReadOnlyList<IMainScreenNavAction> tabs)
{
    public bool HaveTabs => tabs.Count > 0;

    /// <summary>Height of the tab bar in UI units; 0 without tabs.</summary>
    public float TabBarHeight => HaveTabs ? TabBar.Height : 0;

    public void Open<T>() where T : StackScreen
    {
        if (tabs.OfType<MainScreenNavAction<T>>().FirstOrDefault() is { } tab)
            screens.ResetTo<MainScreen>(MainScreen.GetContextDecorator(tab));
        else
            screens.ResetTo<T>();
    }

    /// <summary>Closes all screens above the current location's main screen.</summary>
    public void GoBack()
    {
        while (screens.StackSize > 1)
            screens.Pop();
        (screens.Current as MainScreen)?.GoBack();
    }
}
