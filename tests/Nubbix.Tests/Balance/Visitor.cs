using System.Numerics;
using Nubbix.Tests.Home;

namespace Nubbix.Tests.Balance;

/// <summary>Screen queries and mouse input of a simulated player. It can press only what is visible and not covered.</summary>
internal sealed class Visitor
{
    /// <summary>Frame time in seconds while waiting. Long frames make the simulation fast; gestures use normal ones.</summary>
    private const float Frame = 0.2f;

    private readonly HeadlessHost _host;
    private readonly HandFollower _follower;
    private string? _shown;
    private Vector2 _place;

    public Visitor(HeadlessHost host)
    {
        _host = host;
        _follower = new HandFollower(Down, to => Glide(to, frames: 6), Up);
        _shown = host.Log.LastOrDefault(IsSign).Text;
        host.Game.Log.Written += entry => _shown = IsSign(entry) ? entry.Text : _shown;

        static bool IsSign(LogEntry entry) => entry.Text.StartsWith(HelpingHand.Sign);
    }

    public bool SeesHand => All<HelpingHand>().Any(hand => hand.IsShown);

    /// <summary>Returns the running UI components of a type.</summary>
    public IEnumerable<T> All<T>() where T : Component => _host.Game.Canvases.All.SelectMany(canvas => canvas.Node.GetInChildren<T>()).Where(it => it.IsRunning).Distinct();

    public void Wait(double seconds) => _host.Run(seconds, Frame);

    public bool WaitUntil(Func<bool> condition, double mostSeconds) => _host.RunUntil(condition, mostSeconds, Frame);

    public void FollowHand()
    {
        _follower.Follow(_shown!);
        Wait(0.6);
    }

    public bool CanReach(Component element)
    {
        var place = element.Rect.MiddleOnScreen;
        var hit = Vector2.Clamp(place, Vector2.Zero, Camera.Screen) == place ? _host.Game.Canvases.Hit(place) : null;
        while (hit is not null && hit != element.Node)
            hit = hit.Parent;
        return hit is not null && element is not Button { CanBeClicked: false };
    }

    /// <summary>Presses the first of the named buttons that can be reached. Returns false if there is none.</summary>
    public bool Press(params string[] names) => Press(All<Button>().Where(button => names.Contains(button.Node.Name)).OrderBy(button => Array.IndexOf(names, button.Node.Name)));

    public bool Press(IEnumerable<Component> elements)
    {
        if (elements.FirstOrDefault(CanReach) is not { } element)
            return false;
        _host.Click(element.Rect.MiddleOnScreen);
        Wait(1);
        return true;
    }

    public void PressEscape()
    {
        _host.Game.Input.Press(Key.Back);
        Wait(1);
    }

    public void Stroke(IReadOnlyList<Vector2> path, int framesPerLeg)
    {
        Down(path[0]);
        foreach (var place in path.Skip(1))
            Glide(place, framesPerLeg);
        Up();
    }

    private void Down(Vector2 place)
    {
        _host.Game.Input.Down(Input.Mouse, _place = place);
        _host.Step();
    }

    private void Glide(Vector2 to, int frames)
    {
        var from = _place;
        for (var frame = 1; frame <= frames; frame++)
        {
            _host.Game.Input.Move(Input.Mouse, _place = Vector2.Lerp(from, to, frame / (float)frames));
            _host.Step(1 / 30f);
        }
    }

    private void Up()
    {
        _host.Game.Input.Up(Input.Mouse, _place);
        _host.Step();
    }
}
