using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Finds the cell that the player has tapped. A tap anywhere on the gift box selects the box's cell.</summary>
public sealed class CellSelectInputHandler(IInputService input, Camera camera, Field field, Box box, SnakePathfinding pathfinding, IMiniGameManager game, Lifetime life)
    : IInitializable
{
    private const float HalfCell = 0.5f;

    public void Initialize() => input.PointerDown.AddListener(Select, life);

    private void Select(InputPointer pointer)
    {
        if (game.IsPaused)
            return;
        var ray = camera.ScreenRay(pointer.Position);
        if (box.IsOnField && box.Collider.Cast(ray) is not null)
        {
            pathfinding.HandleCellSelect(box.Cell);
            return;
        }
        var ground = field.Node.ToLocal(ray.At(-ray.Origin.Y / ray.Direction.Y));
        var tapped = field.Cells.FirstOrDefault(cell => Math.Abs(cell.Node.Position.X - ground.X) <= HalfCell && Math.Abs(cell.Node.Position.Z - ground.Z) <= HalfCell);
        if (tapped is not null)
            pathfinding.HandleCellSelect(tapped);
    }
}
