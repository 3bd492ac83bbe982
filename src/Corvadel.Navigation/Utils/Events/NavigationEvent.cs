using Corvadel.Navigation.Base;

namespace Corvadel.Navigation.Utils.Events;

/// <summary>A navigator's new active screen, or none when it became empty.</summary>
public readonly record struct NavigationEvent<TScreen>(TScreen? Screen) where TScreen : BaseScreen;
