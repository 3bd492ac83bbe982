namespace Corvadel.Navigation.Base;

/// <summary>The screens that a navigator can open, and how each is built. The first template that fits is taken.</summary>
public sealed class ScreenTemplates
{
    private readonly List<ScreenTemplate> _templates = [];

    /// <summary>The function gets the screen's own scope: it may read parameters there, and bind services that live as long as the screen.</summary>
    public ScreenTemplates Add<T>(Func<Container, RectNode> make, bool isPoolable = false) where T : BaseScreen
    {
        _templates.Add(new(typeof(T), make, isPoolable));
        return this;
    }

    public ScreenTemplates Add<T>(Func<RectNode> make, bool isPoolable = false) where T : BaseScreen => Add<T>(_ => make(), isPoolable);

    internal ScreenTemplate? Find(Type screen) => _templates.Find(template => screen.IsAssignableFrom(template.Screen));
}

internal sealed record ScreenTemplate(Type Screen, Func<Container, RectNode> Make, bool IsPoolable);
