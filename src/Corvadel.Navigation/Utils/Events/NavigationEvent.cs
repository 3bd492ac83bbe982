using Corvadel.Navigation.Base;

namespace Corvadel.Navigation.Utils.Events;

/// <summary>Reports a navigator's new active screen, or null if it has no screens left.</summary>
public readonly record struct NavigationEvent<TScreen>(TScreen? Screen) where TScreen : BaseScreen;
