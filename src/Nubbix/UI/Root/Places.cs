using Nubbix.UI.Tabs;

namespace Nubbix.UI;

/// <summary>Opens one of the game's places, such as the pet's home or the garden: over the whole screen or, where there are tabs, in its own.</summary>
public sealed class Places([Inject(NavigatorId.RootScreens)] StackNavigator screens, IReadOnlyList<IMainScreenNavAction> tabs)
{
    public bool HaveTabs => tabs.Count > 0;

    /// <summary>How much of the screen's lower edge the tabs cover.</summary>
    public float TabBarHeight => HaveTabs ? TabBar.Height : 0;

    public void Open<T>() where T : StackScreen
    {
        if (tabs.OfType<MainScreenNavAction<T>>().FirstOrDefault() is { } tab)
            screens.ResetTo<MainScreen>(MainScreen.GetContextDecorator(tab));
        else
            screens.ResetTo<T>();
    }

    /// <summary>To the screen of the place where the player is.</summary>
    public void GoBack()
    {
        while (screens.StackSize > 1)
            screens.Pop();
        (screens.Current as MainScreen)?.GoBack();
    }
}
