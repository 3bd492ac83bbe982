/*
 * Adds only a distinct type to FadingStackScreen, used to register its template.
 */
namespace Nubbix.UI.Vivarok;

public sealed class SatietyScreen : FadingStackScreen;
