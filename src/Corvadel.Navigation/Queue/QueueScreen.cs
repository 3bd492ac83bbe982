/*
 * Carries a reference to its QueueNavigator, which Enqueue sets before opening the screen.
 */
using Corvadel.Navigation.Base;

namespace Corvadel.Navigation.Queue;

public abstract class QueueScreen : BaseScreen
{
    public QueueNavigator Navigator { get; private set; } = null!;

    public void SetNavigator(QueueNavigator navigator) => Navigator = navigator;
}
