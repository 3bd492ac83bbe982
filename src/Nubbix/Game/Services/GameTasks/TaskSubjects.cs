using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;

namespace Nubbix.Game.Services.GameTasks;

// what a task is about: its sentence names it, and its card shows it

public interface IFoodTask
{
    FoodType FoodType { get; }
}

public interface ISoapTask
{
    SoapType SoapType { get; }
}

public interface IMiniGameTask
{
    MiniGameType MiniGameType { get; }
}

public interface IPropertyTask
{
    PropertyType Property { get; }
}

public interface ICustomizationTask
{
    string ItemId { get; }
}

/// <summary>One of the first three, to which a hand points.</summary>
public interface ITutorialGameTask;
