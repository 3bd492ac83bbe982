namespace Corvadel.Navigation.Base;

/// <summary>The screens that a navigator can open, and how each is built.</summary>
public sealed class ScreenTemplates
{
    private readonly Dictionary<Type, ScreenTemplate> _templates = [];

    public IEnumerable<Type> Screens => _templates.Keys;

    internal void Add<T>(Func<Container, RectNode> make, bool isPoolable) where T : BaseScreen => _templates[typeof(T)] = new(make, isPoolable);

    internal ScreenTemplate? Find(Type screen) => _templates.GetValueOrDefault(screen);
}

internal sealed record ScreenTemplate(Func<Container, RectNode> Make, bool IsPoolable);

public static class ScreenTemplatesExtensions
{
    /// <summary>
    /// Registers a screen with a navigator, which need not exist yet. The factory gets the screen's own container, where it can resolve parameters and bind
    /// services that live as long as the screen. For a poolable screen, which is reused after closing, the factory gets the navigator's container.
    /// </summary>
    public static void AddScreen<T>(this Container container, string navigatorId, Func<Container, RectNode> make, bool isPoolable = false) where T : BaseScreen =>
        container.TemplatesOf(navigatorId).Add<T>(make, isPoolable);

    public static void AddScreen<T>(this Container container, string navigatorId, Func<RectNode> make, bool isPoolable = false) where T : BaseScreen =>
        container.AddScreen<T>(navigatorId, _ => make(), isPoolable);

    internal static ScreenTemplates TemplatesOf(this Container container, string navigatorId)
    {
        var templates = container.TryResolve<ScreenTemplates>(navigatorId);
        if (templates is null)
            container.Value(templates = new ScreenTemplates(), navigatorId);
        return templates;
    }
}
