using System.Numerics;

namespace Engine;

/// <summary>Lays out, draws and hit-tests the active root canvases of all scenes.</summary>
public sealed class Canvases
{
    private readonly List<Canvas> _canvases = [];
    private readonly Brush _brush = new();
    private readonly DrawList _unseen = new();
    private bool _isPreparing;

    /// <summary>The canvases from bottom to top. Of those with equal order, the newest is on top.</summary>
    public IReadOnlyList<Canvas> All
    {
        get
        {
            // insertion sort: it is stable, and cheap because orders rarely change
            for (var i = 1; i < _canvases.Count; i++)
            {
                for (var j = i; j > 0 && _canvases[j].Order < _canvases[j - 1].Order; j--)
                    (_canvases[j], _canvases[j - 1]) = (_canvases[j - 1], _canvases[j]);
            }
            return _canvases;
        }
    }

    internal void Add(Canvas canvas) => _canvases.Add(canvas);
    internal void Remove(Canvas canvas) => _canvases.Remove(canvas);

    /// <summary>Runs the layouts of all canvases.</summary>
    public void Arrange()
    {
        foreach (var canvas in _canvases)
            Layout.ArrangeTree(canvas.Node);
    }

    /// <summary>Adds this frame's UI geometry to the draw list.</summary>
    public void Draw(DrawList list)
    {
        foreach (var canvas in All)
            Draw(list, canvas);
    }

    public void Draw(DrawList list, Canvas canvas)
    {
        _brush.Begin(list);
        Draw(canvas.Node, canvas.WorldToScreen, 1, null);
    }

    private void Draw(Node node, Matrix3x2 worldToScreen, float alpha, Vector4? clip)
    {
        if (!node.IsActive)
            return;
        foreach (var component in node.ComponentSpan)
        {
            if (!component.IsRunning)
                continue;
            if (component is CanvasGroup group)
                alpha *= group.Alpha;
            else if (component is IDrawnPose pose)
                worldToScreen *= pose.DrawnPose(worldToScreen);
        }
        if (alpha <= 0 && !_isPreparing)
            return;

        _brush.Place(node.ToScreen(worldToScreen), alpha, clip);
        foreach (var component in node.ComponentSpan)
        {
            if (component.IsRunning && component is Graphic graphic)
                graphic.Draw(_brush);
        }
        if (node is RectNode rect && node.Get<Clip>() is { IsRunning: true })
            clip = Clip.Intersect(clip, rect.ScreenBounds(worldToScreen));
        foreach (var child in node.ChildSpan)
            Draw(child, worldToScreen, alpha, clip);
    }

    /// <summary>Pre-renders the text and surface textures of a subtree, including parts at alpha 0, so that its opening animation doesn't stutter.</summary>
    public void Prepare(Node node)
    {
        Layout.ArrangeTree(node);
        _isPreparing = true;
        _brush.Begin(_unseen);
        Draw(node, Matrix3x2.Identity, 1, null);
        _isPreparing = false;
        _unseen.Clear();
    }

    /// <summary>Returns the topmost UI element at a screen point, or null if the pointer passes through to the game.</summary>
    public Node? Hit(Vector2 point)
    {
        var canvases = All;
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            if (Hit(canvases[i].Node, canvases[i].WorldToScreen, point) is { } hit)
                return hit;
        }
        return null;
    }

    private static Node? Hit(Node node, Matrix3x2 worldToScreen, Vector2 point)
    {
        if (!node.IsActive || node.Get<CanvasGroup>() is { IsRunning: true, BlocksPointer: false })
            return null;

        var isInside = (node as RectNode)?.Contains(worldToScreen, point) == true;
        if (!isInside && node.Get<Clip>() is { IsRunning: true })
            return null;
        for (var i = node.Children.Count - 1; i >= 0; i--)
        {
            if (Hit(node.Children[i], worldToScreen, point) is { } hit)
                return hit;
        }
        return isInside && IsTouchable(node) ? node : null;
    }

    private static bool IsTouchable(Node node)
    {
        foreach (var component in node.ComponentSpan)
        {
            if (component.IsRunning && component is Graphic { IsTouchable: true } or IPointerHandler)
                return true;
        }
        return false;
    }
}
