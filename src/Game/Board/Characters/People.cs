/*
 * Builds one node tree per figure, wired and ready for its first visit. Each template method calls
 * Customer or Shipper, which make a place with a person in it, add the character and its two
 * controllers, and let Equip connect what both kinds share. The place is returned; the person
 * inside is what a visit switches on and off.
 */
using System.Numerics;

namespace Tavolix.Board;

/// <summary>Builds the guests and riders. Places are units of a hundred canvas units from the middle of the counter's edge.</summary>
static partial class People
{
    /// <summary>
    /// The same names as in the Template attributes below, so a new figure needs an entry in both.
    /// </summary>
    public static readonly string[] Customers = ["CustomerFox", "CustomerRabbit", "CustomerCat", "CustomerPanda"];
    public static readonly string[] Shippers = ["ShipperDog", "ShipperDuck"];

    /// <summary>How high they stand: the counter just hides their waists.</summary>
    public const float Height = -0.06f;
    const float Size = 0.76f;

    /// <summary>
    /// The number is the count of dishes ordered one after another in a visit.
    /// </summary>
    [Template("CustomerFox")] static Node Fox() => Customer("fox", 2);
    [Template("CustomerRabbit")] static Node Rabbit() => Customer("rabbit", 3);
    [Template("CustomerCat")] static Node Cat() => Customer("cat", 2);
    [Template("CustomerPanda")] static Node Panda() => Customer("panda", 3);
    [Template("ShipperDog")] static Node Dog() => Shipper("shipper-dog");
    [Template("ShipperDuck")] static Node Duck() => Shipper("shipper-duck");

    static Node Customer(string figure, int steps)
    {
        var (place, person) = Person(figure);
        var customer = person.Add<Customer>();
        customer.MaxStepCount = steps;
        customer.CustomerGraphicController = person.Add<CustomerGraphicController>();
        customer.CustomerMovementController = person.Add<CustomerMovementController>();
        // One slot is enough, as a customer asks for one order per step.
        Equip(customer, customer.CustomerGraphicController, customer.CustomerMovementController, figure, orders: 1);
        // Must follow Equip, which creates the bubble and its notes.
        var step = StepCount(customer.CustomerGraphicController.BubbleGroup.Notes);
        customer.HandleDeliveryStep = new CharacterDeliveryStepHandler(step);
        return place;
    }

    static Node Shipper(string figure)
    {
        var (place, person) = Person(figure);
        var shipper = person.Add<Shipper>();
        shipper.ShipperGraphicController = person.Add<ShipperGraphicController>();
        shipper.ShipperMovementController = person.Add<ShipperMovementController>();
        // Three slots match the length of OrderData.
        Equip(shipper, shipper.ShipperGraphicController, shipper.ShipperMovementController, figure, orders: 3);
        return place;
    }

    /// <summary>A place at the counter, and in it a person, who is switched off until the first visit.</summary>
    static (Node Place, Node Person) Person(string figure)
    {
        var place = new Node(figure);
        var person = new Node("Person", place) { IsActive = false };
        var canvas = person.Add<Canvas>();
        canvas.SortingOrder = Street.People;
        return (place, person);
    }

    static void Equip(DeliveryCharacter character, CharacterGraphicController graphic, CharacterMovementController movement,
        string figure, int orders)
    {
        var person = character.Node;
        // Both spots are siblings of the person, because Walk copies their local positions to it.
        // As its children they would move along with it and be measured from another origin.
        movement.PositionTransform1 = new Node("Outside", person.Parent);
        movement.PositionTransform1.Add<OutsideWindow>();
        movement.PositionTransform2 = new Node("Waiting", person.Parent) { LocalPosition = new Vector3(-3.75f, Height, 0) };

        graphic.GraphicGroup = new Node("Graphic", person);
        // The size sits on a node of its own, so it shrinks the body but not the bubble, which
        // hangs from GraphicGroup.
        graphic.MainGraphic = new Node("Body", new Node("Size", graphic.GraphicGroup) { LocalScale = new Vector3(Size) });
        graphic.SkeletonPlayer = graphic.MainGraphic.Add<Puppet>();
        graphic.SkeletonPlayer.Figure = figure;
        character.TakeDeliveryTransform = new Node("TakeDelivery", person) { LocalPosition = new Vector3(0, 0.5f, 0) };
        // Needs GraphicGroup from above as the parent of the bubble.
        AddBubble(character, graphic, orders);
    }
}
