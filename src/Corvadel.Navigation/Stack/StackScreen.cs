using Corvadel.Navigation.Base;

namespace Corvadel.Navigation.Stack;

public abstract class StackScreen : BaseScreen
{
    public StackNavigator Navigator { get; private set; } = null!;

    /// <summary>The screen's services. Screens that open above it see them too.</summary>
    public Container Context => Scope!;

    public void SetNavigator(StackNavigator navigator) => Navigator = navigator;
}
