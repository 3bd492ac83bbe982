using System.Numerics;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>Lets the player pick up a tool from the shelf, drag it and drop it. A tapped tool stays selected, and acts on tapped pots, until it is used or dragged.</summary>
public sealed class ToolsDragAndDropController(
    IReadOnlyList<GardenToolView> tools, IInputService input, IGardenToolService toolService, IInAppMonetizationService monetization, GardenAudioManager audio, Camera camera,
    Lifetime life) : IInitializable
{
    /// <summary>Drag threshold in UI units; a shorter move is a tap.</summary>
    private const float Threshold = 8;

    /// <summary>A point on the plane in which a dragged tool moves, in front of everything else.</summary>
    private static readonly Vector3 Plane = new(0, 0, 4.6f);

    private int? _pointer;
    private Vector2 _start;

    /// <summary>True if the current press began outside the shelf, so that the tool acts on the pot under the pointer even without a drag.</summary>
    private bool _isOverPots;

    /// <summary>True while the tool follows the pointer.</summary>
    private bool _isDragged;
    private GardenToolView? _refused;

    /// <summary>Raised for a press outside the tools while no tool is held.</summary>
    public event Action<Vector2>? Pressed;
    public event Action? Released;

    /// <summary>Raised every frame while a tool is dragged or held over the pots, with the pointer's screen position.</summary>
    public event Action<Vector2>? ToolMoved;
    public event Action<Vector2>? ToolDropped;

    public IReadOnlyList<GardenToolView> Tools => tools;

    /// <summary>The tool that the player holds, if any.</summary>
    public GardenToolView? Tool { get; private set; }

    public void Initialize() => input.Listen(OnPointerDown, OnPointerMove, OnPointerUp, life);

    public GardenToolView GetTool(GardenToolType type) => tools.First(tool => tool.ToolType == type);

    /// <summary>Picks up a tool. Returns false if it is busy or used up.</summary>
    public bool Take(GardenToolView tool)
    {
        if (tool.IsBusy)
            return false;
        if (!toolService.IsToolAvailableToUse(tool.ToolType))
        {
            ShowOffer(tool);
            return false;
        }
        if (Tool != tool)
            PutBack();
        Tool = tool;
        tool.OnToolSelection();
        audio.Play(GardenAudioClip.Tap);
        return true;
    }

    /// <summary>Lets go of the tool without putting it back; the caller takes over.</summary>
    public void Release() => Tool = null;

    /// <summary>Shows the shop offer for a used-up tool, at most once per press.</summary>
    public void ShowOffer(GardenToolView tool)
    {
        if (_refused == tool)
            return;
        _refused = tool;
        tool.Refuse();
        audio.Play(GardenAudioClip.NoAction);
        monetization.ShowOfferAt(new Placement(OfferPlacement.GardenToolOver));
    }

    private void OnPointerDown(InputPointer pointer)
    {
        if (_pointer is not null || !input.Claim(pointer.Id, this))
            return;
        (_pointer, _start, _isOverPots, _isDragged, _refused) = (pointer.Id, pointer.Position, false, false, null);
        if (ToolAt(pointer.Position) is { } tool)
        {
            Take(tool);
            return;
        }
        if (Tool is null)
            Pressed?.Invoke(pointer.Position);
        _isOverPots = Tool is not null;
        OnPointerMove(pointer);
    }

    private void OnPointerMove(InputPointer pointer)
    {
        if (pointer.Id != _pointer || Tool is null)
            return;
        _isDragged |= Vector2.Distance(pointer.Position, _start) > Threshold;
        if (_isDragged || _isOverPots)
            ToolMoved?.Invoke(pointer.Position);
        _isDragged |= Tool is WateringCanToolView { IsPouring: true };
        if (!_isDragged)
            return;
        var ray = camera.ScreenRay(pointer.Position);
        Tool.Follow(ray.At(ray.ToPlane(Plane, Vector3.UnitZ) ?? 0));
    }

    private void OnPointerUp(InputPointer pointer)
    {
        if (pointer.Id != _pointer)
            return;
        if (Tool is not null && (_isDragged || _isOverPots))
            ToolDropped?.Invoke(pointer.Position);
        if (_isDragged)
            PutBack();
        Released?.Invoke();
        _pointer = null;
    }

    private void PutBack()
    {
        Tool?.PutBack();
        Tool = null;
    }

    private GardenToolView? ToolAt(Vector2 place)
    {
        var ray = camera.ScreenRay(place);
        return tools.FirstOrDefault(tool => tool != Tool && tool.Node.IsActive && tool.Place.Cast(ray) is not null);
    }
}
