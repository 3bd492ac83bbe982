using Corvadel.Navigation.Base;

namespace Corvadel.Navigation.Stack;

public abstract class StackScreen : BaseScreen
{
    public StackNavigator Navigator { get; private set; } = null!;

    /// <summary>The screen's services. Screens that open above it see them too.</summary>
    public Container Context => Scope!;

    /// <summary>What the player sees of it: a screen that shows others in a part of its own answers with theirs.</summary>
    public virtual StackScreen? Front => this;

    public void SetNavigator(StackNavigator navigator) => Navigator = navigator;
}
