/*
 * Adds only a distinct type, which the squishing button and tutorial test for.
 */
using Corvadel.Navigation.Stack;

namespace Nubbix.UI.Vivarok;

public sealed class MoodScreen : StackScreen;
