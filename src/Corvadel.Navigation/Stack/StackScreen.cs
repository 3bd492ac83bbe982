using Corvadel.Navigation.Base;

namespace Corvadel.Navigation.Stack;

public abstract class StackScreen : BaseScreen
{
    public StackNavigator Navigator { get; private set; } = null!;

    /// <summary>The screen's container. Screens pushed above it can resolve its services too.</summary>
    public Container Context => Scope!;

    /// <summary>The screen that the player sees: this one or, if it contains a navigator, the screen which that navigator shows.</summary>
    public virtual StackScreen? Front => this;

    public void SetNavigator(StackNavigator navigator) => Navigator = navigator;
}
