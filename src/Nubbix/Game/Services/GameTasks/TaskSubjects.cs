using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;

namespace Nubbix.Game.Services.GameTasks;

// these interfaces expose what a task is about, such as a food or a mini game, for its description and the picture on its card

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

/// <summary>Marks the tasks of the tutorial's task set. The tutorial hand points at their cards.</summary>
public interface ITutorialGameTask;
