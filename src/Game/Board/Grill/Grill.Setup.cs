namespace Tavolix.Board;

// Builds the grill's contents from its record.
public partial class Grill
{
    void SetupContents()
    {
        OwnSlots();
        for (int i = 0; i < GrillData.LayerDataArray.Length; i++)
            if (i == 0) SetupFirstLayer(GrillData.LayerDataArray[i]);
            else SetupLayer(GrillData.LayerDataArray[i]);
        SetupLayerPosition();
    }

    void OwnSlots()
    {
        foreach (var slot in GrillSlots) slot.WithOwner(Node, this).WithDepth(-1);
    }

    void SetupFirstLayer(GrillLayerData data)
    {
        for (int i = 0; i < GrillSlots.Length; i++)
            if (data.SkewerDataArray[i] is { SkewerID: not -1 } skewer)
                GrillSlots[i].InitSkewer(Template.Find(BoardTemplates.Skewer).Create<Skewer>().WithData(skewer));
    }

    void SetupLayer(GrillLayerData data) =>
        grillLayerQueue.Enqueue(Template.Find(BoardTemplates.GrillLayer).Create<GrillLayer>().WithGrillLayerData(data));

    void SetupLayerPosition()
    {
        for (int i = 0; i < grillLayerQueue.Length; i++)
        {
            var layer = grillLayerQueue[i];
            layer.WithOwner(layer.Node, this).WithDepth(i).SetPosition(GrillLayerContainer, i, grillLayerQueue.Length);
        }
    }
}
