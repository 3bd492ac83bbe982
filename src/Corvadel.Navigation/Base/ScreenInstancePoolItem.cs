/*
 * Pairs a pooled screen with the flag that reserves it.
 */
namespace Corvadel.Navigation.Base;

internal sealed class ScreenInstancePoolItem<TScreen>(TScreen instance) where TScreen : BaseScreen
{
    public TScreen Instance => instance;
    public bool InUse { get; set; }
}
